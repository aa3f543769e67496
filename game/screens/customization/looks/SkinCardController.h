#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/domain/player/PlayerParts.h"
#include "game/domain/skins/CharacterSkin.h"

namespace Orbis {
class Image;
class Sprite;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class ButtonController;
class LookCardView;
class SkinDefinition;

/// An outfit: the first tap tries it on, the second wears it.
class SkinCardController final : public Component {
public:
    static void Describe(TypeBuilder<SkinCardController>& type);

    void Init(Ref<Sprite> sprite, Ref<ICharacterSkin> skin, Ref<Valdor::SkinDefinition> definition);
    void SetState(bool selected);
    void UpdateState(const PlayerCustom& worn);

    /// Takes back the look of a card that is being put on.
    void Refresh() const { Show(false); }

    Ref<ICharacterSkin> CharacterSkin;
    Ref<Valdor::SkinDefinition> SkinDefinition;
    bool Equipped = false;
    Event<> OnSelect;
    Event<> OnEquip;

private:
    void Select();
    void Show(bool playAnimation) const;

    ObjectRef<ButtonController> CardButton;
    ObjectRef<Image> Picture;
    ObjectRef<DsLayoutChanger> LayoutChangerRarity;
    ObjectRef<LookCardView> View;
    bool Selected = false;
};

} // namespace Kwex::Valdor
