#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/SceneObject.h"
#include "framework/scenes/BaseOverlayScene.h"
#include "game/screens/party/PartySceneData.h"
#include "game/services/match/IMatchUpdateListener.h"
#include "game/widgets/BaseValdorScene.h"

#include <vector>

namespace Orbis {
class AudioClip;
}

namespace Kwex::Tamber {
class KinomatorBase;
class KinomatorSequencer;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class PartyFrameSlotController;
class PartyFriendsController;
class PartyUpdate;
class ShareButtonController;
class TextController;

/// Where the player gathers a party: its members, its code, and the friends to invite. Drawn anew from every update.
class PartyScene final : public BaseOverlayScene<PartySceneData, PartySceneDataResult, BaseValdorScene>,
                         public IMatchUpdateListener {
public:
    static void Describe(TypeBuilder<PartyScene>& type);

    void OnPartyUpdated(const Ref<PartyUpdate>& partyUpdate) override;
    void OnBackClick() override;

private:
    Task<> DidLoad() override;
    Task<> ValdorWillAppear() override;
    Task<> DidAppear() override;
    Task<> ValdorWillDisappear() override;
    void CopyCode();

    ObjectRef<SceneObject> FrameSlots;
    ObjectRef<TextController> Counter;
    ObjectRef<TextController> PartyCode;
    ObjectRef<KinomatorBase> PartyCodeKinomator;
    ObjectRef<ButtonController> CopyButton;
    ObjectRef<ButtonController> CloseButton;
    ObjectRef<ButtonController> EnterCodeButton;
    ObjectRef<ButtonController> LeavePartyButton;
    ObjectRef<ShareButtonController> ShareButton;
    ObjectRef<PartyFriendsController> PartyFriends;
    ObjectRef<Tamber::KinomatorSequencer> KinomatorSequencer;
    AssetRef<AudioClip> SfxPartyEntry;
    AssetRef<AudioClip> SfxPartyExit;

    std::vector<ObjectRef<PartyFrameSlotController>> Frames;
    Ref<PartyUpdate> Shown;
};

} // namespace Kwex::Valdor
