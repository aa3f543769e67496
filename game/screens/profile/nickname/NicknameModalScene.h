/*
 * Declares the overlay in which a player changes the nickname, together with the data it opens on
 * and the result it hands back. The data is fixed at construction, while the result starts out as
 * unchanged. Besides its own controls the scene listens for updates of the local player, and it
 * remembers between calls a name whose fate is open.
 */
#pragma once
#include "framework/motion/KinomatorBase.h"
#include "game/services/account/IAccountService.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class InputFieldFeedbackView;
class NicknameInputFieldController;
// Named ahead, since the data below takes the scene as a template argument before the scene is
// defined.
class NicknameModalScene;
class TextController;
// A scoped enum has a known size even without its values, so it can be passed by value here.
enum class ProfileUsernameCode;

struct NicknameModalSceneData final : IOverlaySceneData<NicknameModalScene> {
    NicknameModalSceneData(bool firstRename, bool isOnboarding) : FirstRename(firstRename), IsOnboarding(isOnboarding) {}
    std::string SceneName() const override { return "NicknameModal"; }

    const bool FirstRename;  // it is free
    const bool IsOnboarding; // there is no way out but a name
};

struct NicknameModalSceneResult final : ISceneDataResult {
    bool NicknameChanged = false;
};

class NicknameModalScene final : public BaseValdorOverlayScene<NicknameModalSceneData, NicknameModalSceneResult>,
                                 public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<NicknameModalScene>& type);

    void OnBackClick() override;
    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;

private:
    Valdor::TopBarConfig TopBarConfig() const override;
    Task<> DidLoad() override;

    void SetInitialState();
    void UpdateModalState(const std::string& text);
    // The name comes by value: the coroutine may outlive the caller's string once it suspends.
    Task<> SubmitNickname(std::string nickname);
    void ShowOutcome(ProfileUsernameCode code);
    void Refuse(TextKey reason);
    void ShowFeedback(TextKey key);
    void CloseScene();

    ObjectRef<ButtonController> OverlayCloseArea;
    ObjectRef<ButtonController> CloseButton;
    ObjectRef<ButtonController> CancelButton;
    ObjectRef<ButtonController> SaveButton;
    ObjectRef<NicknameInputFieldController> NicknameInputField;
    ObjectRef<TextController> CharacterCounter;
    // The type is qualified because the member takes the same name and hides it inside the class.
    ObjectRef<Valdor::InputFieldFeedbackView> InputFieldFeedbackView;
    ObjectRef<KinomatorBase> KinomatorFeedback;
    ObjectRef<TextController> FeedbackLabel;
    RoutineHandle FeedbackEnd;
    std::optional<std::string> Unanswered; // the name that the last call may have saved all the same
};

} // namespace Kwex::Valdor
