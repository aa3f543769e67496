/*
 * Holds a screen together with the debug button that opens it. A tap pushes the scene data, whose
 * name selects the screen, and the close button pops it again.
 */
#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "game/debug/DebugButton.h"
#include "game/widgets/BaseValdorScene.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

namespace {

// Carries the scene's name and no settings, so the screen opens the same way each time.
struct CharacterSelectionSceneData final : ISceneData {
    std::string SceneName() const override { return "CharacterSelection"; }
};

/// All fellows side by side, to compare their pictures. Nothing in the game opens it.
class CharacterSelectionScene final : public BaseValdorSceneOf<CharacterSelectionSceneData> {
public:
    static void Describe(TypeBuilder<CharacterSelectionScene>& type)
    {
        type.Name("Kwex.Valdor.Controller.CharacterSelectionScene");
        type.Base<BaseValdorScene>();
        type.Required("CloseButton", &CharacterSelectionScene::CloseButton);
    }

private:
    Task<> DidLoad() override
    {
        CloseButton->SetClick([this] { OnBackClick(); });
        return CompletedTask();
    }

    // Pops whatever is on top of the stack, so it relies on this screen being there when it is
    // called.
    void OnBackClick() override { GetManager<SceneManager>()->Pop(); }

    ObjectRef<ButtonController> CloseButton;
};
LIST_TYPE(CharacterSelectionScene);

class DebugOpenCharacterSelection final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenCharacterSelection>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenCharacterSelection");
        type.Base<DebugButton>();
    }

private:
    // Pushed as a screen and not opened as an overlay, which is what the Pop in OnBackClick
    // expects.
    Task<> OnClickButton() override { return Push(MakeRef<CharacterSelectionSceneData>()); }
};
LIST_TYPE(DebugOpenCharacterSelection);

} // namespace

} // namespace Kwex::Valdor
