/*
 * Holds the scene of a flag round against the server's counts. The one rule runs on finished
 * objects, passes over those without a BaseFlagsScene, and throws a DataError at the first count
 * that is wrong.
 */
#include "tools/content/FlagRules.h"

#include "backend/match/rules/flags/FlagRules.h"
#include "engine/objects/SceneObject.h"
#include "game/modes/flags/Ctf2Scene.h"
#include "game/modes/flags/field/Ctf2FlagBaseController.h"
#include "game/modes/flags/field/Ctf2TeamBaseController.h"
#include "game/pawns/Spawner.h"
#include "tools/content/ContentChecker.h"

namespace Orbis {
namespace {

using namespace Kwex::Valdor;

constexpr std::size_t FlagBasesOfServer = Kwex::Backend::FlagRules::BaseCount;
/// Each team's spawner is asked by a player's index in the round.
constexpr std::size_t IndicesInARound = 16;

void CheckFlagPitch(SceneObject& object)
{
    // This component marks the pitch. Its parent is searched, so bases and spawners beside the
    // pitch count too.
    if (!object.Find<BaseFlagsScene>())
        return;
    const SceneObject& round = *object.Parent();
    if (const auto bases = round.FindAllBelow<Ctf2FlagBaseController>().size(); bases != FlagBasesOfServer)
        throw DataError(fmt::format("It has {} flag bases, but the server deals {} letters.", bases, FlagBasesOfServer));

    // A multiset keeps duplicates, so bases for TeamA, TeamA and TeamB differ from the wanted
    // pair, where a plain set would hide the extra one.
    std::multiset<TeamDefinition> teams;
    for (const auto& base : round.FindAllBelow<Ctf2TeamBaseController>())
        teams.insert(base->Team);
    if (teams != std::multiset{TeamDefinition::TeamA, TeamDefinition::TeamB})
        throw DataError("Each of the two teams needs one base.");

    // Indices run from 0 to 15, so 15 points would leave the last index without one. More than 16
    // are accepted.
    for (const auto& spawner : round.FindAllBelow<Spawner>())
        if (spawner->Owner().FindAllBelow<SpawnPoint>().size() < IndicesInARound)
            throw DataError(fmt::format("{} needs {} spawn points.", spawner->Owner().Path(), IndicesInARound));
}

} // namespace

void AddFlagRules(ContentChecker& checker)
{
    checker.FinishedObjectRules.emplace_back(&CheckFlagPitch);
}

} // namespace Orbis
