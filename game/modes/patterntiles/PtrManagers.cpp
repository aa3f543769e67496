/*
 * Connects the pattern tiles mode to the common match managers. PtrGameManager passes start and
 * sync on to the managers of seed, tiles, turns and hints that it finds on its own object.
 * PtrAnalyticsManager listens to the course's sections and remembers which one was reported last.
 */
#include "game/modes/patterntiles/PtrManagers.h"

#include "engine/objects/SceneObject.h"
#include "game/match/analytics/AnalyticsSection.h"
#include "game/match/analytics/SectionAnalyticsManager.h"
#include "game/match/players/RoundNews.h"
#include "game/modes/common/seeds/SeedManager.h"
#include "game/modes/patterntiles/PtrTurnManager.h"
#include "game/modes/patterntiles/hints/PtrHintManager.h"
#include "game/modes/patterntiles/tiles/PtrTileGridManager.h"

namespace Kwex::Valdor {

void PtrPlayerManager::Describe(TypeBuilder<PtrPlayerManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ptr.PtrPlayerManager");
    type.Base<BasePlayerManager>();
}
LIST_TYPE(PtrPlayerManager);

void PtrGameManager::Describe(TypeBuilder<PtrGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ptr.PtrGameManager");
    type.Base<BaseMultiplayerGameManager>();
}
LIST_TYPE(PtrGameManager);

bool PtrGameManager::GameShouldRunSync()
{
    return Owner().Find<SeedManager>()->ShouldRunSync();
}

void PtrGameManager::GameInit()
{
    Owner().Find<PtrTileGridManager>()->OfferTriviaViews();
}

void PtrGameManager::GameSync(TimeSpan timeSinceStart)
{
    // Once the server has ended the round, seed, tiles, turns and hints all stay as they are.
    if (RoundNews::HasServerEnded(*OrbisSyncSystem))
        return;
    // The order matters: the steps draw their hints from the server's seed, so that is synced
    // before the turns are worked out, and the hints follow the turns.
    Owner().Find<SeedManager>()->Sync();
    Owner().Find<PtrTileGridManager>()->Init();
    Owner().Find<PtrTurnManager>()->CalculateTurnAndStep(timeSinceStart);
    Owner().Find<PtrHintManager>()->Sync();
}

void PtrAnalyticsManager::Describe(TypeBuilder<PtrAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ptr.PtrAnalyticsManager");
    type.Base<BasePlayerAnalyticsManager>();
    type.Required("SectionsParent", &PtrAnalyticsManager::SectionsParent);
}
LIST_TYPE(PtrAnalyticsManager);

void PtrAnalyticsManager::Init(Ref<IOrbisSyncSystem> orbisSyncSystem)
{
    // Gets a copy of the reference, because the next line moves it away; the parameter must not be
    // used after that.
    Owner().Find<SectionAnalyticsManager>()->Init(orbisSyncSystem);
    BasePlayerAnalyticsManager::Init(std::move(orbisSyncSystem));
    // Only sections below SectionsParent count. The latest report wins, even with a lower number,
    // and until the first one the section is 1.
    for (const ObjectRef<AnalyticsSection>& section : SectionsParent->FindAllBelow<AnalyticsSection>())
        section->OnLocalPlayerCompletedSection.Subscribe(*this, [this](int number) { LastCompletedSection = number; });
}

} // namespace Kwex::Valdor
