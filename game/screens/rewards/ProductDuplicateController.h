#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Valdor {

class CardsReward;
class CharacterSkinContent;
class DuplicatedSkinRewardController;
class TextController;

/// Tells that an outfit or cards were paid out, and for how much. What they were stands above it, in the reveal itself.
class ProductDuplicateController final : public Component {
public:
    static void Describe(TypeBuilder<ProductDuplicateController>& type);

    void Init(const CharacterSkinContent& skinContent);
    void Init(const CardsReward& cardsReward);
    void Reset() { Holder->SetActive(false); }

private:
    void Show(TextKey title, TextKey description);

    ObjectRef<TextController> DuplicatedTitle;
    ObjectRef<TextController> DuplicatedDescription;
    ObjectRef<DuplicatedSkinRewardController> Reward;
    ObjectRef<SceneObject> Holder; // inactive in its file
};

} // namespace Kwex::Valdor
