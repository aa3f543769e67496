#pragma once
#include "engine/base/Guid.h"
#include "engine/objects/Event.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"

namespace Orbis {
class Icon;
} // namespace Orbis

namespace Kwex::Valdor {

class ButtonController;
class NetworkErrorModalView;
class TextController;

/// The panel of the network error, and the ways to answer it.
class NetworkErrorModalController final : public Component {
public:
    static void Describe(TypeBuilder<NetworkErrorModalController>& type);

    /// An empty id and a missing code are not shown.
    void Init(bool showCloseButton, bool hasContactUs, Guid playerId, const Ref<const ISupportCode>& supportCode);

    /// For an error that has nothing to do with the connection.
    void ShowCause(TextKey title, TextKey message);

    /// The first of Retry, Close, a tap beside the panel, and the back key.
    Task<NetworkErrorModalOption> WaitOption();
    void HandleBackClick();

    /// With the player's id.
    Event<Guid> ContactUsClicked;

private:
    ObjectRef<ButtonController> ButtonClose;
    ObjectRef<ButtonController> OverlayButton;
    ObjectRef<ButtonController> ButtonRetry;
    ObjectRef<ButtonController> ButtonContactUs;
    ObjectRef<Icon> Sign;
    ObjectRef<TextController> TitleText;
    ObjectRef<TextController> MessageText;
    ObjectRef<TextController> ErrorCodeText;
    ObjectRef<TextController> PlayerIdText;
    ObjectRef<Valdor::NetworkErrorModalView> NetworkErrorModalView;

    TaskSource<> BackClick = NewSource();
    bool ShowCloseButton = false;
};

} // namespace Kwex::Valdor
