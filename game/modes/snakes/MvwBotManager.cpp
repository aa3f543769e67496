/*
 * Sends bots to tiles that no snake covers. SnakesMoved rebuilds FreeTiles and sends all started
 * bots off; after that, each bot that arrives gets its next tile from the same list. While the
 * list is empty, before the first call or when nothing is free, any tile will do.
 */
#include "game/modes/snakes/MvwBotManager.h"

#include "engine/objects/SceneObject.h"
#include "game/modes/snakes/MvwSnakeDoorController.h"
#include "game/modes/snakes/MvwSnakesController.h"
#include "game/modes/snakes/MvwTortoisesController.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/AnyOf.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

static Vector3 SomewhereOnTile()
{
    return {Random::Range(-1.f, 1.f), 0, Random::Range(-1.f, 1.f)};
}

void MvwBotManager::Describe(TypeBuilder<MvwBotManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwBotManager");
    type.Base<ErrandBotManager>();
    type.Required("SnakesController", &MvwBotManager::SnakesController);
    type.Required("TortoisesController", &MvwBotManager::TortoisesController);
}
LIST_TYPE(MvwBotManager);

std::vector<ObjectRef<SceneObject>> MvwBotManager::Tiles() const
{
    return TortoisesController->TortoisesHolderTransform->Children();
}

void MvwBotManager::InitBot(RunnerBotController& bot)
{
    constexpr float ArrivalRadius = 0.75f;
    // Each arrival sets the next target, which keeps the bot running between strikes.
    bot.OnTargetFound.Subscribe(*this, [this](RunnerBotController& arrived, const auto&) { SetTarget(arrived); });
    bot.SetTargetMinDistance(ArrivalRadius);
    bot.NeverGoCrazy();
    // One that changes hands during a strike must not set out across it.
    FreeTiles.empty() ? bot.SetTarget(AnyOf(Tiles()), SomewhereOnTile()) : SetTarget(bot);
}

void MvwBotManager::SnakesMoved(const SnakeLengths& snakes)
{
    FreeTiles = Tiles();
    // A tile with children has something on it and does not count as free.
    std::erase_if(FreeTiles, [](const ObjectRef<SceneObject>& tile) { return tile->ChildCount() > 0; });
    for (const auto& [number, length] : snakes)
        for (const ObjectRef<SceneObject>& covered : std::span(SnakesController->Door(number).Tiles).first(std::size_t(length)))
            std::erase(FreeTiles, covered);

    if (FreeTiles.empty())
        return RandomizeTargets();
    for (const ObjectRef<RunnerBotController>& bot : StartedBots())
        SetTarget(*bot);
}

void MvwBotManager::SetTarget(RunnerBotController& bot)
{
    constexpr float LongestHesitation = 0.5f;
    const auto distance = [&](const ObjectRef<SceneObject>& tile) { return Distance2d(tile->Position(), bot.Position()); };
    // The empty case must come first, since the result of Nearest is dereferenced. Dumb bots take
    // any free tile, the others the one closest to them on the flat.
    const ObjectRef<SceneObject> tile = FreeTiles.empty() ? AnyOf(Tiles())
        : bot.IsDumb()                                    ? AnyOf(FreeTiles)
                                                          : *Nearest(FreeTiles, distance);
    bot.LockTemporarily(LongestHesitation);
    bot.SetTarget(tile, SomewhereOnTile());
}

void MvwBotManager::RandomizeTargets() const
{
    for (const ObjectRef<RunnerBotController>& bot : StartedBots())
        bot->SetTarget(AnyOf(Tiles()), SomewhereOnTile());
}

} // namespace Kwex::Valdor
