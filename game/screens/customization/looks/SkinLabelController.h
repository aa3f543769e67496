#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/skins/CharacterSkin.h"

#include <functional>

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class ButtonController;
class LockedPopupController;
class TextController;

/// The name and rarity of the outfit that is tried on, and the way to the shop for one that is locked.
class SkinLabelController final : public Component {
public:
    static void Describe(TypeBuilder<SkinLabelController>& type);

    void Init(std::function<void()> onClickBuySkins);
    void UpdateState(const ICharacterSkin& skin);

private:
    ObjectRef<TextController> NameLabel;
    ObjectRef<DsLayoutChanger> RarityLabel;
    ObjectRef<ButtonController> SkinLockedButton;
    ObjectRef<ButtonController> ViewShopButton;
    ObjectRef<LockedPopupController> SkinLockedPopup;
};

} // namespace Kwex::Valdor
