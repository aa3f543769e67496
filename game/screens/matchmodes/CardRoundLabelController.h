#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Image;
class Sprite;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class TextController;

/// One round on a mode's card: its game, or a die where that is drawn.
class CardRoundLabelController final : public Component {
public:
    static void Describe(TypeBuilder<CardRoundLabelController>& type);

    void Init(int roundNumber, const Ref<Sprite>& icon);

private:
    ObjectRef<TextController> RoundNumber;
    ObjectRef<Image> MinigameIcon;
    ObjectRef<DsLayoutChanger> LayoutChanger;
};

} // namespace Kwex::Valdor
