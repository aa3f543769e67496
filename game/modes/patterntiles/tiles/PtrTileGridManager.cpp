/*
 * Translates the steps of a turn into calls on the grid: a new hint brings back all tiles, the
 * wait starts the shrinking, and the hiding step drops those that the hints rule out. Other steps
 * leave the grid as it is. The seed must be set before Init(), which deals the tiles from it.
 */
#include "game/modes/patterntiles/tiles/PtrTileGridManager.h"

#include "engine/objects/SceneObject.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/display/trivia/TriviaViewManager.h"
#include "game/modes/common/seeds/SeedManager.h"
#include "game/modes/patterntiles/PtrSteps.h"
#include "game/modes/patterntiles/PtrTileRandomizer.h"
#include "game/modes/patterntiles/hints/PtrHintManager.h"
#include "game/modes/patterntiles/tiles/PtrTileGridController.h"
#include "game/modes/patterntiles/tiles/PtrTileGroupController.h"
#include "game/session/components/RoundComponents.h"

namespace Kwex::Valdor {

void PtrTileGridManager::Describe(TypeBuilder<PtrTileGridManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ptr.PtrTileGridManager");
    type.Base<Component>();
    type.Member("TileGridController", &PtrTileGridManager::TileGridController);
}
LIST_TYPE(PtrTileGridManager);

void PtrTileGridManager::Init()
{
    // A second deal would put another tile into each slot, as the fields only ever add tiles.
    if (!std::exchange(TilesInitialized, true))
        TileGridController->Init(
            PtrTileRandomizer(Owner().Find<SeedManager>()->ServerSeed->Value), *Owner().Find<PtrHintManager>());
}

void PtrTileGridManager::OfferTriviaViews() const
{
    const auto& groups = TileGridController->Groups;
    // The views go over in the order of Groups, by which the hints are matched too, so a field's
    // area number and its hint belong together.
    GameCanvasEssentials::Essentials->TriviaViewManager->Init({groups.begin(), groups.end()});
}

void PtrTileGridManager::UpdateTiles(const Ref<BasePtrStep>& step, TimeSpan time)
{
    if (step.As<PtrShowingNewHintStep>()) {
        TileGridController->ShowAll();
    } else if (const auto wait = step.As<PtrWaitingToHideTilesStep>()) {
        const auto seconds = static_cast<float>(wait->Duration.TotalSeconds());
        // Progress is a share of the duration: at 0.25 of a 4-second wait the animation starts 1
        // second in. That matters when the step was already under way as it arrived.
        TileGridController->WillHide(wait->SectionsHint, seconds, seconds * wait->Progress(time));
    } else if (const auto drop = step.As<PtrHidingTilesStep>()) {
        TileGridController->Hide(drop->SectionsHint);
    }
}

} // namespace Kwex::Valdor
