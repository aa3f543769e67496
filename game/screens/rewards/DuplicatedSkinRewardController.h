#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class CardsReward;
class CharacterSkinContent;
class TextController;

/// The coins or gems that the player gets in place of an outfit that they have, or of cards that they can't use.
class DuplicatedSkinRewardController final : public Component {
public:
    static void Describe(TypeBuilder<DuplicatedSkinRewardController>& type);

    void Init(const CharacterSkinContent& skinContent);
    void Init(const CardsReward& cardsReward);
    void LayoutChangeCurrency(bool isCoin);

private:
    ObjectRef<TextController> RewardValue;
    ObjectRef<DsLayoutChanger> LayoutCurrency;
};

} // namespace Kwex::Valdor
