#pragma once
#include "game/screens/ranking/RankingSceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class TextController;

/// How the event is played, in three steps.
class RankingEventInfoModalScene final : public BaseValdorOverlayScene<RankingEventInfoModalSceneData> {
public:
    static void Describe(TypeBuilder<RankingEventInfoModalScene>& type);

    void OnBackClick() override { Close(); }

private:
    Task<> DidLoad() override;

    ObjectRef<ButtonController> CloseButton;
    ObjectRef<TextController> EventNameText;
};

} // namespace Kwex::Valdor
