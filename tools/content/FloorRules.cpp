/*
 * Compares the finished course scenes with the numbers that a round relies on: boards and their
 * sizes for the letter floor, fields and bot zones for the pattern tiles. Both checks end in the
 * same test of trivia areas and analytics sections, which must be numbered along the course. A
 * rule throws a DataError at its first mismatch. The scenes are fetched by closing rules, each in
 * an Attempt under its own key.
 */
#include "tools/content/FloorRules.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Templates.h"
#include "game/match/analytics/AnalyticsSection.h"
#include "game/match/bots/NavigationAids.h"
#include "game/match/display/trivia/TriviaAreaTrigger.h"
#include "game/modes/ptr/tiles/PtrTileGroupController.h"
#include "game/modes/wlf/WlfBoard.h"
#include "game/modes/wlf/WlfBoardsManager.h"
#include "tools/content/ContentChecker.h"

#include <fmt/format.h>

namespace Orbis {
namespace {

using namespace Kwex::Valdor;

void RequireAsMany(std::string_view what, std::size_t found, std::size_t wanted)
{
    if (found != wanted)
        throw DataError(fmt::format("It has {} {}, and needs {}.", found, what, wanted));
}

// The pointer to member lets one check serve both AreaNumber and SectionNumber. The numbers must
// follow the order in which FindAllBelow lists the components: for a count of 3, the numbers 1, 2,
// 3 pass and 1, 3, 2 do not.
template <class T>
void RequireNumbered(const SceneObject& scene, std::string_view what, int T::* number, std::size_t count)
{
    const auto all = scene.FindAllBelow<T>();
    // Has to come before the loop, which indexes up to count.
    RequireAsMany(what, all.size(), count);
    for (std::size_t i = 0; i < count; i++)
        if ((*all[i]).*number != int(i) + 1)
            throw DataError(fmt::format("Its {} must count from 1, in the order of the course.", what));
}

void RequireFloorSections(const SceneObject& scene, std::size_t count)
{
    RequireNumbered(scene, "trivia areas", &TriviaAreaTrigger::AreaNumber, count);
    RequireNumbered(scene, "sections", &AnalyticsSection::SectionNumber, count);
}

void CheckLetterFloor(const SceneObject& scene, const std::string& game)
{
    const auto sizes = Assets::Current().Open("backend/quiz/courses.json").Text()[game]["Boards"].Items();
    const auto& boards = scene.FindBelow<WlfBoardsManager>()->Boards;
    // Equal counts are needed before the loop reads both lists by one index.
    RequireAsMany("boards", boards.size(), sizes.size());
    for (std::size_t i = 0; i < boards.size(); i++) {
        // Across is held against PuzzleRows and Along against PuzzleColumns: a board sent as 5
        // across and 8 along needs 5 PuzzleRows and 8 PuzzleColumns. The board number in the
        // message counts from 0.
        const int across = sizes[i]["Across"].Integer(), along = sizes[i]["Along"].Integer();
        if (boards[i]->PuzzleRows != across || boards[i]->PuzzleColumns != along)
            throw DataError(
                fmt::format("The server sends board {} with {} by {} cells, which is not its size.", i, across, along));
    }
    RequireFloorSections(scene, boards.size());
}

void CheckPatternTiles(const SceneObject& scene)
{
    constexpr std::size_t Hints = 3;
    constexpr int Patterns = 16;
    const auto fields = scene.FindAllBelow<PtrTileGroupController>();
    RequireAsMany("fields", fields.size(), Hints);
    RequireAsMany("zones for bots", scene.FindAllBelow<AStarZone>().size(), Hints);
    RequireFloorSections(scene, Hints);
    // The slots are the field's direct children. With 16 patterns, 32 slots divide evenly, while
    // 40 would leave 8 over.
    for (const auto& field : fields)
        if (field->Owner().ChildCount() % Patterns != 0)
            throw DataError(fmt::format("{} needs a multiple of {} slots.", field->Owner().Path(), Patterns));
}

} // namespace

void AddFloorRules(ContentChecker& checker)
{
    checker.ClosingRules.push_back([](ContentChecker& closing) {
        const auto check = [&](const std::string& key, const std::function<void(const SceneObject&)>& rule) {
            // The template is fetched inside the attempt, so a scene that fails to load is handled
            // under the same key as one that breaks a rule.
            closing.Attempt(key, [&] { rule(*Template(key)); });
        };
        check("scenes/Wlf.json", [](const SceneObject& scene) { CheckLetterFloor(scene, "WordLanesFall"); });
        check("scenes/Wlfn.json", [](const SceneObject& scene) { CheckLetterFloor(scene, "WordLanesFallNight"); });
        check("scenes/Ptr.json", CheckPatternTiles);
        check("scenes/Ptrc.json", CheckPatternTiles);
    });
}

} // namespace Orbis
