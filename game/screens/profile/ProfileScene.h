#pragma once
#include "framework/motion/KinomatorBase.h"
#include "game/screens/profile/ProfileSceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class AddFriendController;
class ButtonController;
class FriendCodeController;
class PlayerBasic;
class ProfileContainerController;
class RecordsController;
class ShareButtonController;
class StatsContainerController;
class TextController;

/// The own profile, or what anyone may see of another's.
class ProfileScene final : public BaseValdorSceneOf<ProfileSceneData> {
public:
    static void Describe(TypeBuilder<ProfileScene>& type);

    void OnBackClick() override;

private:
    Task<> DidLoad() override;
    Task<> DidAppear() override;
    Task<> ValdorWillAppear() override { return KinomatorScene->PlayAndWait(KinomationPreset::Intro); }
    Task<> ValdorWillDisappear() override { return KinomatorScene->PlayAndWait(KinomationPreset::Outro); }

    bool IsLocal() const;
    Task<> FetchAndShow();
    void InitControllers(const PlayerBasic& player);

    ObjectRef<ButtonController> BackButton;
    ObjectRef<TextController> TitleText;
    ObjectRef<TextController> RecordText;
    ObjectRef<KinomatorBase> KinomatorScene;
    ObjectRef<KinomatorBase> KinomatorProfileInfo;
    ObjectRef<ShareButtonController> ShareButton;
    ObjectRef<Valdor::ProfileContainerController> ProfileContainerController;
    ObjectRef<Valdor::StatsContainerController> StatsContainerController;
    ObjectRef<Valdor::RecordsController> RecordsController;
    ObjectRef<Valdor::AddFriendController> AddFriendController;
    ObjectRef<Valdor::FriendCodeController> FriendCodeController;
};

} // namespace Kwex::Valdor
