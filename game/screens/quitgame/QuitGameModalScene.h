/*
 * Declares the dialogue that asks before the game is quit. Its data carries nothing but the
 * scene's name, and it declares no result of its own.
 */
#pragma once
#include "framework/scenes/SceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class QuitGameModalScene;

struct QuitGameModalSceneData final : IOverlaySceneData<QuitGameModalScene> {
    std::string SceneName() const override { return "QuitGameModal"; }
};

class QuitGameModalScene final : public BaseValdorOverlayScene<QuitGameModalSceneData> {
public:
    static void Describe(TypeBuilder<QuitGameModalScene>& type);

    // Going back counts as a refusal: it closes the dialogue and never quits.
    void OnBackClick() override { Close(); }

private:
    Task<> DidLoad() override;

    ObjectRef<ButtonController> ConfirmQuitButton;
    ObjectRef<ButtonController> CancelQuitButton;
    ObjectRef<ButtonController> CloseButton;
    ObjectRef<ButtonController> OverlayCloseArea;
};

} // namespace Kwex::Valdor
