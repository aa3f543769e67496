/*
 * Declares the scene on a base that carries LumoRoadSceneData, which says where the player came
 * from and which service feeds the list. The object references are filled under the names that
 * Describe registers, and the lifecycle overrides use them afterwards.
 */
#pragma once
#include "game/screens/lumoroad/LumoRoadSceneData.h"
#include "game/widgets/BaseValdorScene.h"

namespace Kwex::Tamber {
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class LumoRoadScrollController;

/// The road of levels, where the player collects what each has paid.
class LumoRoadScene final : public BaseValdorSceneOf<LumoRoadSceneData> {
public:
    static void Describe(TypeBuilder<LumoRoadScene>& type);

    void OnBackClick() override;

private:
    Task<> DidLoad() override;
    Task<> ValdorWillAppear() override;
    Task<> ValdorWillDisappear() override;

    // Serves both directions: ButtonInfo passes true, OverlayClose false.
    void ShowInfoOverlay(bool isShown);

    ObjectRef<LumoRoadScrollController> ScrollController;
    ObjectRef<ButtonController> BackButton;
    ObjectRef<ButtonController> ButtonInfo;
    ObjectRef<ButtonController> OverlayClose;
    ObjectRef<KinomatorBase> SceneSequencer;
    ObjectRef<KinomatorBase> SequencerInfoOverlay;
};

} // namespace Kwex::Valdor
