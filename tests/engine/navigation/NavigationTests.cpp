/*
 * Scans a yard of colliders into a navigation graph and checks the paths, nearest points and
 * connections it gives. Graph.Scan only starts the work, so the tests call the fixture's Scan
 * where they need the result, and Graph.Scan itself where they look at a scan under way. Switching
 * on the gate closes the route, and the links open one to the island. The Seeker at the end
 * answers through a callback some frames after it was asked.
 */
#include "engine/navigation/NavigationGraph.h"
#include "engine/navigation/NavigationLink.h"
#include "engine/navigation/Seeker.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Physics.h"
#include "tests/support/EngineTest.h"

namespace Orbis {
namespace {

/// A way 6 m wide that turns right at z 20, a block on its start, and an island beyond its end.
class NavigationTest : public EngineTest {
protected:
    static constexpr Vector3 Start{0, 0, 0}, End{20, 0, 20}, Island{33, 0, 20};

    // The floors have their top at y 0 and cover x -3 to 3 for z -17 to 23, then x 3 to 23 for z
    // 17 to 23. The island begins at x 28, which leaves a gap of 5 m; the links span it from x 22
    // to 22 + 8 = 30. Gate and links start inactive, so that a test switches on what it needs.
    SceneObject& Yard = Build(R"({"components": [{"_t": "NavigationGraph"}, {"_t": "Seeker"}], "children": [
        {"position": [0, -0.5, 3], "components": [{"_t": "BoxCollider", "Size": [6, 1, 40]}]},
        {"position": [13, -0.5, 20], "components": [{"_t": "BoxCollider", "Size": [20, 1, 6]}]},
        {"position": [33, -0.5, 20], "components": [{"_t": "CylinderCollider", "Radius": 5, "Height": 1}]},
        {"position": [0, 4, -12], "components": [{"_t": "BoxCollider", "Size": [6, 8, 10]}]},
        {"name": "Gate", "active": false, "position": [0, 1, 9], "components": [{"_t": "BoxCollider", "Size": [6, 2, 1]}]},
        {"name": "Left", "active": false, "position": [22, 0, 21.5], "children": [{"name": "End", "position": [8, 0, 0]}],
         "components": [{"_t": "NavigationLink", "End": "End", "IsOneWay": true}]},
        {"name": "Right", "active": false, "position": [22, 0, 18.5], "children": [{"name": "End", "position": [8, 0, 0]}],
         "components": [{"_t": "NavigationLink", "End": "End", "IsOneWay": true}]}]})");
    // Must stay below Yard, from which it is initialised.
    NavigationGraph& Graph = *Yard.Find<NavigationGraph>();

    void Scan()
    {
        Graph.Scan();
        StepUntil([&] { return !Graph.IsScanning(); });
    }
};

TEST_F(NavigationTest, WhoAimsThreeMetresAheadStaysOnThePath)
{
    Scan();
    // The goal hangs 3 m above the floor, but the path must end on the floor below it.
    const std::vector<Vector3> path = Graph.FindPath(Start, End + Up * 3.f);
    // Round the inner corner at x 3, z 17 the shortest way is about 2 * 17.3 = 34.5 m, or 69 steps
    // of 0.5 m.
    ASSERT_GT(path.size(), 60);
    EXPECT_LT(glm::distance(path.back(), End), 0.25);
    for (std::size_t i = 6; i < path.size(); i++) {
        EXPECT_LE(glm::distance(path[i - 1], path[i]), 0.501);
        // Six steps of 0.5 m are the three metres of looking ahead. The middle of that line stands
        // for the corner being cut, and a ray from 1 m above must still find floor 0.7 m to each
        // side.
        const Vector3 shortCut = (path[i - 6] + path[i]) / 2.f;
        for (const Vector3 side : {Right, -Right, Forward, -Forward})
            EXPECT_TRUE(Physics::RayCast(shortCut + side * 0.7f + Up, -Up, 2)) << "at point " << i;
    }
}

TEST_F(NavigationTest, WithoutARouteThePathIsEmpty)
{
    EXPECT_FALSE(Graph.NearestPoint(Start));
    EXPECT_THAT(Graph.FindPath(Start, End), testing::IsEmpty());
    Scan();
    EXPECT_THAT(Graph.FindPath(Start, Island), testing::IsEmpty());
    EXPECT_FALSE(Graph.AreConnected(Start, Island));
    // The floor ends at x -3, so the nearest point keeps about 0.7 m from the edge.
    EXPECT_NEAR(Graph.NearestPoint({-30, 0, 5}).value().x, -2.3, 0.4);
    EXPECT_TRUE(Graph.AreConnected(Start, {0, 0, -10})) << "the floor inside a block is no place of its own";
}

TEST_F(NavigationTest, AGraphMayLeadToTheReachablePointNearestTheGoal)
{
    Scan();
    Graph.GoesPartWay = true;
    const std::vector<Vector3> path = Graph.FindPath(Start, Island);
    ASSERT_FALSE(path.empty());
    // The floor ends at x 23 and the path about 0.6 m before it. Leading part way does not make
    // the two places connected.
    EXPECT_LT(glm::distance(path.back(), {22.4, 0, 20}), 0.5) << "the last edge before the gap";
    EXPECT_FALSE(Graph.AreConnected(Start, Island));
    EXPECT_LT(glm::distance(Graph.FindPath(Start, End).back(), End), 0.25);
}

TEST_F(NavigationTest, TheOldGraphAnswersUntilTheNextIsThere)
{
    Scan();
    Graph.Scan();
    EXPECT_FALSE(Graph.IsScanning()) << "nothing has changed";

    // The gate fills the 6 m of the way at z 9. Until the new scan is done, the answers still come
    // from the graph without it.
    Yard.At("Gate").SetActive(true);
    Graph.Scan();
    EXPECT_TRUE(Graph.IsScanning());
    EXPECT_LT(Graph.Progress(), 1);
    EXPECT_TRUE(Graph.AreConnected(Start, End));
    Scan();
    EXPECT_FALSE(Graph.AreConnected(Start, End));

    // No floor lies near a height of 500, so this scan must replace the old graph with one that
    // has no points there.
    Graph.Centre = {0, 500, 0};
    Scan();
    EXPECT_FALSE(Graph.NearestPoint(Start));
    Graph.Centre = Vector3(0);
    Graph.Scan();
    Yard.DestroyNow(); // in mid-scan
    Step(3);
    EXPECT_FALSE(NavigationGraph::Active());
}

TEST_F(NavigationTest, TheCheaperLinkIsTakenAndOnlyItsWay)
{
    for (const char* const name : {"Left", "Right"})
        Yard.At(name).SetActive(true);
    Scan();
    EXPECT_FALSE(Graph.AreConnected(Island, Start));
    // Gives the z at which the path is over the gap: 21.5 on Left, 18.5 on Right, and 0 if it does
    // not cross.
    const auto crossesAt = [&] {
        const std::vector<Vector3> path = Graph.FindPath(Start, Island);
        const auto over = std::ranges::find_if(path, [](Vector3 point) { return point.x > 26; });
        return over == path.end() ? 0 : over->z;
    };
    // No scan follows these changes, so costs and switched-off links must count at once. Left wins
    // against a factor of 5, loses with 10 against 5, and wins again when Right is off.
    Yard.At("Right").Find<NavigationLink>()->CostFactor = 5;
    EXPECT_NEAR(crossesAt(), 21.5, 0.3);
    Yard.At("Left").Find<NavigationLink>()->CostFactor = 10;
    EXPECT_NEAR(crossesAt(), 18.5, 0.3);
    Yard.At("Right").SetActive(false);
    EXPECT_NEAR(crossesAt(), 21.5, 0.3);
}

TEST_F(NavigationTest, ASeekerAnswersOnlyItsNewestRequestAndLater)
{
    Scan();
    std::vector<Vector3> ends;
    // Both requests are made before a frame passes. The second replaces the first, so a single
    // path arrives, and not from inside StartPath.
    for (const Vector3 goal : {Vector3(0, 0, 10), End})
        Yard.Find<Seeker>()->StartPath(Start, goal, [&](std::vector<Vector3> path) { ends.push_back(path.back()); });
    EXPECT_THAT(ends, testing::IsEmpty());
    Step(3);
    ASSERT_EQ(ends.size(), 1);
    EXPECT_LT(glm::distance(ends[0], End), 0.25);
}

} // namespace
} // namespace Orbis
