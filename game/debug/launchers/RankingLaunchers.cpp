/*
 * Opens the ranking screens on made-up events. A launcher first writes its settings into the debug
 * config and ranking services, then opens a scene that is handed those same services and so finds
 * the settings there. The settings have to be in place before the scene is pushed. The info modal
 * is the exception, as it takes nothing but a text.
 */
#include "framework/application/Lookups.h"
#include "game/debug/DebugButton.h"
#include "game/domain/DateTimeProvider.h"
#include "game/screens/ranking/RankingSceneData.h"
#include "game/services/debug/DebugConfigService.h"
#include "game/services/debug/DebugRankingService.h"

namespace Kwex::Valdor {

namespace {

// Fits scene data whose constructor takes the config service first and the ranking service second.
// Call it after the setters, so that the scene starts from what they wrote.
template <class SceneData>
Ref<SceneData> OnDebugServices()
{
    return MakeRef<SceneData>(GetService<IDebugConfigService>(), GetService<IDebugRankingService>());
}

class DebugOpenRankingEndModalController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenRankingEndModalController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenRankingEndModalController");
        type.Base<DebugButton>();
        // All three are declared as required, so the scene file has to give them; the initial
        // Unknown, 0 and false only keep the fields defined until then.
        type.Required("Theme", &DebugOpenRankingEndModalController::Theme);
        type.Required("Position", &DebugOpenRankingEndModalController::Position);
        type.Required("HasPrize", &DebugOpenRankingEndModalController::HasPrize);
    }

private:
    Task<> OnClickButton() override
    {
        const Ref<IDebugRankingService> ranking = GetService<IDebugRankingService>();
        ranking->SetTheme(Theme);
        ranking->SetLocalPlayerPosition(Position);
        ranking->SetHasPrize(HasPrize);
        // Awaited between the setters and the overlay: the request goes out with the new values in
        // place, and is over before the modal is made.
        co_await ranking->RankingGet();
        co_await PushOverlay(OnDebugServices<RankingEventEndModalSceneData>());
    }

    RankingTheme Theme = RankingTheme::Unknown;
    int Position = 0;
    bool HasPrize = false;
};
LIST_TYPE(DebugOpenRankingEndModalController);

class DebugOpenRankingEventEntryController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenRankingEventEntryController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenRankingEventEntryController");
        type.Base<DebugButton>();
        type.Required("Theme", &DebugOpenRankingEventEntryController::Theme);
        type.Required("CostCurrency", &DebugOpenRankingEventEntryController::CostCurrency);
        type.Required("CostValue", &DebugOpenRankingEventEntryController::CostValue);
    }

private:
    Task<> OnClickButton() override
    {
        // Read once, so that the three times below are exact steps from the same moment: now, 30
        // minutes on and 60 minutes on. Being set at the tap, they don't go stale however long the
        // debug menu has been open.
        const DateTime now = DateTimeProvider::UtcNow();
        GetService<IDebugConfigService>()->SetupRankingConfig(
            {CostCurrency, CostValue, now, now + TimeSpan::FromMinutes(30), now + TimeSpan::FromMinutes(60)});
        const Ref<IDebugRankingService> ranking = GetService<IDebugRankingService>();
        ranking->SetTheme(Theme);
        // The entry modal is about joining, so the player must not count as joined already.
        ranking->ConfigurePlayerRanking(/*isJoined=*/false);
        // Nothing is awaited in this method, so it passes on the task of PushOverlay and isn't a
        // coroutine itself, unlike the end modal's.
        return PushOverlay(OnDebugServices<RankingEventEntryModalSceneData>());
    }

    RankingTheme Theme = RankingTheme::Unknown;
    CostType CostCurrency = CostType::Unknown;
    int CostValue = 0;
};
LIST_TYPE(DebugOpenRankingEventEntryController);

class DebugOpenRankingInfoController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenRankingInfoController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenRankingInfoController");
        type.Base<DebugButton>();
    }

private:
    Task<> OnClickButton() override { return PushOverlay(MakeRef<RankingEventInfoModalSceneData>("Evento falso de debug")); }
};
LIST_TYPE(DebugOpenRankingInfoController);

class DebugOpenRankingSceneController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenRankingSceneController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenRankingSceneController");
        type.Base<DebugButton>();
        type.Required("Theme", &DebugOpenRankingSceneController::Theme);
        type.Required("Position", &DebugOpenRankingSceneController::Position);
        type.Required("Points", &DebugOpenRankingSceneController::Points);
        type.Required("FirstShowRankingList", &DebugOpenRankingSceneController::FirstShowRankingList);
    }

private:
    Task<> OnClickButton() override
    {
        const Ref<IDebugRankingService> ranking = GetService<IDebugRankingService>();
        ranking->SetTheme(Theme);
        // Points and position are set independently, and nothing here derives one from the other:
        // 0 points at position 1 is passed on as given.
        ranking->SetLocalPlayerPoints(Points);
        ranking->SetLocalPlayerPosition(Position);
        ranking->SetFirstShowRankingList(FirstShowRankingList);
        // As with the end modal, this waits for the ranking after the last setter and before the
        // scene is made.
        co_await ranking->RankingGet();
        co_await PushOverlay(OnDebugServices<RankingSceneData>());
    }

    RankingTheme Theme = RankingTheme::Unknown;
    int Position = 0;
    int Points = 0;
    bool FirstShowRankingList = false;
};
LIST_TYPE(DebugOpenRankingSceneController);

} // namespace

} // namespace Kwex::Valdor
