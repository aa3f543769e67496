#pragma once
#include "engine/assets/AssetRef.h"
#include "game/screens/ranking/RankingSceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class RankingEventController;
class RankingEventThemeManager;
class ShareButtonController;
class TextController;

/// The event that the player has joined: its prizes, what a medal earns, and the board.
class RankingEventScene final : public BaseValdorOverlayScene<RankingSceneData> {
public:
    static void Describe(TypeBuilder<RankingEventScene>& type);

    void OnBackClick() override { Close(); }

private:
    Task<> DidLoad() override;
    Task<> DidAppear() override;
    Task<> LoadBoard();

    ObjectRef<TextController> TitleText;
    ObjectRef<TextController> DescriptionText;
    ObjectRef<TextController> EndCountdownText;
    ObjectRef<ButtonController> LeaveButton;
    ObjectRef<ButtonController> InfoButton;
    ObjectRef<ShareButtonController> ShareButton;
    ObjectRef<RankingEventController> Board;
    AssetRef<RankingEventThemeManager> ThemeManager;
    Ref<RankingConfig> Ranking;
};

} // namespace Kwex::Valdor
