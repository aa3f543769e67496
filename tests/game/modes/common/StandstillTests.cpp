#include "engine/assets/Scenes.h"
#include "engine/physics/Collider.h"
#include "game/match/scene/BaseMultiplayerGameScene.h"
#include "game/pawns/PlayerPart.h"
#include "game/session/IGameSession.h"
#include "game/session/SessionEcs.h"
#include "game/session/systems/GameStateSystem.h"
#include "tests/support/RoundTest.h"

#include <map>

namespace Kwex::Valdor {

namespace {

/// One at which something is under way.
struct Moment {
    const char* Round;
    double Second;
};

class EndedRounds : public RoundTest, public testing::WithParamInterface<Moment> {
protected:
    using Places = std::map<std::string, Vector3>;

    /// Of a corner of each collider, so that turning counts too.
    static Places CornersOf(bool pawns)
    {
        Places corners;
        for (const ObjectRef<Collider>& collider : Scenes::Current().FindAll<Collider>()) {
            const SceneObject& object = collider->Owner();
            if ((collider->AttachedBody() && collider->AttachedBody()->Owner().Tag == PawnTag) == pawns)
                corners.emplace(fmt::format("{} {}", object.Path(), object.Id()), object.ToWorld(Vector3(1)));
        }
        return corners;
    }

    void ExpectToStandFor(double seconds, bool pawns)
    {
        constexpr float Bobbing = 0.2f; // as coins do
        const Places before = CornersOf(pawns);
        PlayFor(seconds);
        for (const auto& [name, corner] : CornersOf(pawns)) {
            const auto former = before.find(name);
            ASSERT_NE(former, before.end()) << name << " has come";
            EXPECT_LT(glm::distance(former->second, corner), Bobbing) << name;
        }
    }
};

TEST_P(EndedRounds, HaveNothingThatMoves)
{
    Begin({.Round = GetParam().Round, .Seed = 1}, RoundAlone::Player::Autopilot);
    const GameStateSystem& state = *Round->Scene()->Round().GameSession->Ecs()->GetSystem<GameStateSystem>();
    PlayUntil([&] { return Round->Log().Now.TotalSeconds() >= GetParam().Second; });
    Switch("round-end");
    PlayUntil([&] { return state.GameState() == GameStateValue::EndGame; });
    PlayFor(0.05);
    ExpectToStandFor(3.2, false);
    ExpectToStandFor(0.5, true); // those who were in the air, or in a cannon, have landed
}

INSTANTIATE_TEST_SUITE_P(Of, EndedRounds,
    testing::Values(
        Moment{"Cpr", 25}, Moment{"Trc", 25}, Moment{"Jkp", 20}, Moment{"Mvw", 14}, Moment{"Sws", 13.4}, Moment{"Mmd", 22}),
    [](const auto& test) { return test.param.Round; });

} // namespace

} // namespace Kwex::Valdor
