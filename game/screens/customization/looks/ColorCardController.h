#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/domain/player/PlayerParts.h"
#include "game/domain/skins/CharacterSkin.h"

namespace Orbis {
class Graphic;
class Toggle;
class ToggleGroup;
} // namespace Orbis

namespace Kwex::Valdor {

class LookCardView;

/// A colour: its toggle's first "on" tries it, the second wears it.
class ColorCardController final : public Component {
public:
    static void Describe(TypeBuilder<ColorCardController>& type);

    void Init(Ref<Valdor::CharacterSkinColor> colour, ToggleGroup& group);
    void UpdateState(const PlayerCustom& worn);

    /// As a first tap does.
    void Select();

    /// Takes back the look of a card that is being put on.
    void Refresh() const;

    Ref<Valdor::CharacterSkinColor> CharacterSkinColor;
    bool Equipped = false;
    Event<> OnSelect;
    Event<> OnEquip;

private:
    void SetState(bool active);

    ObjectRef<Orbis::Toggle> Toggle;
    ObjectRef<Graphic> Swatch;
    ObjectRef<LookCardView> View;
    int ColorId = 0;
    bool Selected = false;
};

} // namespace Kwex::Valdor
