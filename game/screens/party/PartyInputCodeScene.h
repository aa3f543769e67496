/*
 * Declares the popup for entering a party code, with the data object that opens it. The scene only
 * relays: the entry controller does the input and the feedback, and the scene supplies match
 * updates and closing.
 */
#pragma once
#include "framework/scenes/SceneData.h"
#include "game/screens/party/PartySceneData.h"
#include "game/services/match/IMatchUpdateListener.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class PartyEnterCodeController;
class PartyJoinResponse;

// Needed ahead of its definition, because the data names the scene as a template argument and the
// scene's base names the data in turn.
class PartyInputCodeScene;

struct PartyInputCodeSceneData final : IOverlaySceneData<PartyInputCodeScene> {
    std::string SceneName() const override { return "PartyInputCode"; }
};

/// Takes another party's code, and asks to join it. The party manager puts the answer into words.
class PartyInputCodeScene final : public BaseValdorOverlayScene<PartyInputCodeSceneData>, public IMatchUpdateListener {
public:
    static void Describe(TypeBuilder<PartyInputCodeScene>& type);

    void OnPartyPlayerJoinResponse(const Ref<PartyJoinResponse>& response) override;
    // Back closes the popup just as the close button does, without sending anything.
    void OnBackClick() override { Close(); }

private:
    Task<> DidLoad() override;
    Task<> ValdorWillDisappear() override;

    ObjectRef<ButtonController> CloseButton;
    ObjectRef<PartyEnterCodeController> EnterCodeController;
};

} // namespace Kwex::Valdor
