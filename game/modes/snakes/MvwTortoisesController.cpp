/*
 * Takes tortoises from the pool, stands them on the numbered tiles and gives them back after their
 * descent. The list holds those that stand now: Show fills it after clearing any left over, and
 * Hide empties it.
 */
#include "game/modes/snakes/MvwTortoisesController.h"

#include "game/match/GameWorldEssentials.h"
#include "game/match/pools/PoolManager.h"
#include "game/modes/snakes/MvwGrid.h"
#include "game/modes/snakes/MvwTortoiseController.h"

namespace Kwex::Valdor {

void MvwTortoisesController::Describe(TypeBuilder<MvwTortoisesController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwTortoisesController");
    type.Base<Component>();
    type.Required("TortoisesHolderTransform", &MvwTortoisesController::TortoisesHolderTransform);
    type.Required("TortoiseUid", &MvwTortoisesController::TortoiseUid);
}
LIST_TYPE(MvwTortoisesController);

void MvwTortoisesController::Validate() const
{
    // Tile numbers are used as child indexes, so the holder may have no children but the tiles.
    const std::vector<ObjectRef<SceneObject>> tiles = TortoisesHolderTransform->Children();
    if (std::ssize(tiles) != MvwTileCount || std::ranges::any_of(tiles, [](const auto& tile) { return tile->ChildCount() > 0; }))
        throw InvalidOperationError("The floor must have sixteen tiles, none with a child.");
}

void MvwTortoisesController::Show(float progress, float duration, const std::vector<int>& tiles)
{
    Hide(1, duration); // a long pause can skip the step that does so
    for (const int number : tiles) {
        SceneObject& tile = TortoisesHolderTransform->Child(number);
        SceneObject& tortoise
            = *GameWorldEssentials::Essentials->PoolManager->GetObject(TortoiseUid, tile.Position(), NoRotation);
        // Has to come before the animation, which looks for the tile among the tortoise's parents.
        tortoise.SetParent(&tile, Keep::WorldPlace);
        Tortoises.push_back(tortoise.Find<MvwTortoiseController>());
        Tortoises.back()->AnimateTortoiseUp(progress, duration);
    }
}

void MvwTortoisesController::Hide(float progress, float duration)
{
    // Counted from the start of the descent, so that it can be seen before the pool takes the
    // tortoise back.
    constexpr float SecondsUntilReturn = 5;
    // The list is emptied first, so a second call finds nothing and no tortoise is returned twice.
    for (const ObjectRef<MvwTortoiseController>& tortoise : std::exchange(Tortoises, {})) {
        tortoise->AnimateTortoiseDown(progress, duration);
        // Frees the tile for the next tortoise while this one is still going down.
        tortoise->Owner().SetParent(nullptr, Keep::WorldPlace);
        GameWorldEssentials::Essentials->PoolManager->ReturnObjectAfterSeconds(tortoise->Owner(), SecondsUntilReturn);
    }
}

} // namespace Kwex::Valdor
