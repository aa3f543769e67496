/*
 * Wires the buttons of the quit dialogue: one asks the engine to quit, and the three others just
 * close the dialogue.
 */
#include "game/screens/quitgame/QuitGameModalScene.h"

#include "engine/host/Engine.h"
#include "engine/tasks/Tasks.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void QuitGameModalScene::Describe(TypeBuilder<QuitGameModalScene>& type)
{
    type.Name("Kwex.Valdor.Controller.QuitGameModalScene");
    type.Base<BaseValdorModal>();
    type.Required("ConfirmQuitButton", &QuitGameModalScene::ConfirmQuitButton);
    type.Required("CancelQuitButton", &QuitGameModalScene::CancelQuitButton);
    type.Required("CloseButton", &QuitGameModalScene::CloseButton);
    type.Required("OverlayCloseArea", &QuitGameModalScene::OverlayCloseArea);
}
LIST_TYPE(QuitGameModalScene);

Task<> QuitGameModalScene::DidLoad()
{
    // The button is disabled by its click, so a second click can't repeat the request.
    ConfirmQuitButton->SetDisableAfterClick([] { Engine::Current().RequestQuit(); });
    for (const auto& button : {CancelQuitButton, CloseButton, OverlayCloseArea})
        button->SetDisableAfterClick([this] { Close(); });
    // Nothing is loaded here, so the scene is ready as soon as the handlers are set.
    return CompletedTask();
}

} // namespace Kwex::Valdor
