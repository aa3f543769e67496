#pragma once
#include "framework/scenes/SceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class RateUsScene;

struct RateUsSceneData final : IOverlaySceneData<RateUsScene> {
    std::string SceneName() const override { return "RateUs"; }
};

/// Asks whether the game is fun. A yes leads to the review, a no to the feedback modal, with which this one closes.
class RateUsScene final : public BaseValdorOverlayScene<RateUsSceneData> {
public:
    static void Describe(TypeBuilder<RateUsScene>& type);

private:
    Task<> DidAppear() override;
    Task<> OnOverlayExit() override;
    void Accept();
    void Refuse();

    ObjectRef<ButtonController> YesButton;
    ObjectRef<ButtonController> NoButton;
    ObjectRef<ButtonController> OverlayButton;
    ObjectRef<ButtonController> CloseButton;
};

} // namespace Kwex::Valdor
