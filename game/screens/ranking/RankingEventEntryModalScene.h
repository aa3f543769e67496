#pragma once
#include "engine/assets/AssetRef.h"
#include "game/screens/ranking/RankingSceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class RankingEventThemeController;
class RankingEventThemeManager;
class TextController;

/// Invites to the event, tells its price, and joins it.
class RankingEventEntryModalScene final
    : public BaseValdorOverlayScene<RankingEventEntryModalSceneData, RankingEventEntrySceneDataResult> {
public:
    static void Describe(TypeBuilder<RankingEventEntryModalScene>& type);

    void OnBackClick() override { CloseScene(/*isJoined=*/false); }

private:
    Valdor::TopBarConfig TopBarConfig() const override;
    Task<> DidLoad() override;
    void OnClickAddCoins() override { LeaveForShop(); }
    void OnClickAddGems() override { LeaveForShop(); }

    void ShowCost();
    Routine EndCountdown();
    Task<> JoinEvent();
    void CloseScene(bool isJoined);
    void LeaveForShop();

    ObjectRef<TextController> TitleText;
    ObjectRef<TextController> DescriptionText;
    ObjectRef<TextController> CountdownText;
    ObjectRef<TextController> CostText;
    ObjectRef<ButtonController> CloseArea;
    ObjectRef<ButtonController> CloseButton;
    ObjectRef<ButtonController> InfoButton;
    ObjectRef<ButtonController> JoinButton;
    ObjectRef<DsLayoutChanger> JoinLayoutChanger;
    ObjectRef<RankingEventThemeController> ThemeController;
    AssetRef<RankingEventThemeManager> ThemeManager;
    Ref<RankingConfig> Ranking;
};

} // namespace Kwex::Valdor
