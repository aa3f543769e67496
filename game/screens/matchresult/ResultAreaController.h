#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <vector>

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorSequencer;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class BackToHomeButtonController;
class DailyMedalBarController;
class GameContent;
class MatchResult;
class MatchResultCurrenciesController;
class MedalAreaController;
class RecordTagController;
class TextController;
class WatchAdController;
struct RankingEventTheme;

/// The card with all that the match has brought, and the title beside it.
class ResultAreaController final : public Component {
public:
    static void Describe(TypeBuilder<ResultAreaController>& type);

    void Init(const MatchResult& matchResult, const RankingEventTheme& theme);

    // The three acts of the show.
    Task<> Show();
    Task<> PlayUfoAnimations();
    Task<> ShowAfterUfos();

    Task<> ShowImmediately();
    void ShowWayHome();

private:
    void SetTitle(bool isWinner, int roundNumberEliminated);
    void ConnectParts();
    Task<> TryOpenCloudDrops();

    ObjectRef<Valdor::BackToHomeButtonController> BackToHomeButtonController;
    ObjectRef<MatchResultCurrenciesController> CurrenciesController;
    ObjectRef<Valdor::WatchAdController> WatchAdController;
    ObjectRef<Valdor::MedalAreaController> MedalAreaController;
    ObjectRef<Valdor::DailyMedalBarController> DailyMedalBarController;
    std::vector<ObjectRef<RecordTagController>> ResultAreaRecordTags; // of the layouts without medals
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<TextController> RoundText;
    ObjectRef<Tamber::KinomatorSequencer> KinomatorSequencer;

    Ref<GameContent> DailyMedalPrizes;
};

} // namespace Kwex::Valdor
