/*
 * Declares a modal together with the data that opens it: the data names the scene to load and,
 * through its template argument, the class that runs it. The data carries no values, so each
 * opening starts alike.
 */
#pragma once
#include "framework/scenes/SceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class FeedbackScene;

struct FeedbackSceneData final : IOverlaySceneData<FeedbackScene> {
    std::string SceneName() const override { return "Feedback"; }
};

/// Offers a player who isn't happy to write to support.
class FeedbackScene final : public BaseValdorOverlayScene<FeedbackSceneData> {
public:
    static void Describe(TypeBuilder<FeedbackScene>& type);

private:
    Task<> DidAppear() override;

    ObjectRef<ButtonController> ContactUsButton;
    ObjectRef<ButtonController> NoButton;
    ObjectRef<ButtonController> CloseButton;
    ObjectRef<ButtonController> OverlayButton;
};

} // namespace Kwex::Valdor
