#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "framework/phone/ports/IBackListener.h"
#include "game/widgets/popups/Popups.h"

namespace Orbis {
class AudioClip;
}

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class ProfileIconController;
class TextController;

/// The one panel on which popups show.
class PopupController final : public Component, public IBackListener {
public:
    static void Describe(TypeBuilder<PopupController>& type);

    void Show(const Ref<BasePopup>& popup);

    /// Does nothing unless one shows and isn't closing yet.
    void Hide();

    /// While one covers the screen: a touch beside it.
    void OnBackClick() override;

    /// When the panel has gone, and is free for the next.
    Event<> OnHide;

private:
    void OnCreated() override;
    void ShowContent(const BasePopup& popup);
    void BlockInput(const BasePopup& popup);
    void End(void (BasePopup::*outcome)());

    ObjectRef<ButtonController> InputBlocker;
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<ProfileIconController> ProfileIcon;
    ObjectRef<TextController> Level;
    ObjectRef<TextController> MessageText;
    ObjectRef<ButtonController> DismissButton;
    ObjectRef<ButtonController> ActionButton;
    ObjectRef<TextController> ActionButtonLabel;
    ObjectRef<KinomatorBase> KinomatorPopup;
    AssetRef<AudioClip> SfxText;
    AssetRef<AudioClip> SfxInvite;
    Ref<BasePopup> Current; // null from the start of the outro
};

} // namespace Kwex::Valdor
