#pragma once
#include "engine/assets/Templates.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/scenes/SceneData.h"
#include "game/domain/skins/Avatar.h"
#include "game/widgets/BaseValdorScene.h"

namespace Orbis {
class ToggleGroup;
} // namespace Orbis

namespace Kwex::Valdor {

class ButtonController;
class ChangeAvatarScene;

struct ChangeAvatarSceneData final : IOverlaySceneData<ChangeAvatarScene> {
    std::string SceneName() const override { return "ChangeAvatar"; }
};

struct ChangeAvatarSceneResult {
    bool AvatarChanged = false;
    Ref<Valdor::Avatar> Avatar;
};

/// There is no button to save: leaving equips what is selected.
class ChangeAvatarScene final : public BaseValdorSceneOf<ChangeAvatarSceneData> {
public:
    static void Describe(TypeBuilder<ChangeAvatarScene>& type);

    /// Answered as the screen begins to leave.
    Task<ChangeAvatarSceneResult> WaitSceneResult() const { return Answer.Task(); }

    void OnBackClick() override { CloseScene().Forget(); }

private:
    Task<> DidLoad() override;
    Task<> DidAppear() override;
    Task<> ValdorWillAppear() override { return Kinomator->PlayAndWait(KinomationPreset::Intro); }
    Task<> ValdorWillDisappear() override;

    Task<> ShowList();
    Task<> CloseScene();

    ObjectRef<ButtonController> BackButton;
    Template IconTemplate;
    ObjectRef<Orbis::ToggleGroup> ToggleGroup;
    ObjectRef<KinomatorBase> Kinomator;

    Ref<Valdor::AvatarList> AvatarList;
    Ref<Avatar> SelectedAvatar;
    ChangeAvatarSceneResult SceneResult;
    TaskSource<ChangeAvatarSceneResult> Answer = NewSource<ChangeAvatarSceneResult>();
};

} // namespace Kwex::Valdor
