/*
 * Fits the debug tools to the loaded playfield from what it finds in the scene. Spawn points, safe
 * positions and the goal are turned into a list of places, from which the teleport points are
 * chosen and the drone's circle is measured. Whether there is a goal decides between a race and
 * any other playfield, and the goal also supplies the qualification cheat with its callback. All
 * of it happens once, in OnCreated.
 */
#include "game/debug/round/DebugPlayfield.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Layers.h"
#include "engine/graphics/Drawable.h"
#include "engine/input/InputActions.h"
#include "engine/physics/Colliders.h"
#include "framework/settings/DeveloperTools.h"
#include "game/debug/round/BenchmarkDrone.h"
#include "game/debug/round/cheats/DebugTeleportPoint.h"
#include "game/debug/round/cheats/QualificationTriggerCheat.h"
#include "game/match/analytics/AnalyticsSection.h"
#include "game/match/playfield/ForcePlayerSafePosition.h"
#include "game/pawns/Spawner.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace {

template <class Marker>
std::vector<Vector3> PlacesOf()
{
    std::vector<Vector3> places;
    for (const ObjectRef<Marker>& marker : Scenes::Current().FindAll<Marker>())
        places.push_back(marker->Owner().Position());
    return places;
}

/// The start, and then where a fallen pawn would come back; for want of such places, the ends of the sections.
std::vector<Vector3> WayFrom(Vector3 start)
{
    constexpr float LeastGap = 8;
    std::vector<Vector3> way;
    for (const ObjectRef<ForcePlayerSafePosition>& gate : Scenes::Current().FindAll<ForcePlayerSafePosition>())
        way.push_back(gate->Checkpoint->Position());
    if (way.empty())
        way = PlacesOf<AnalyticsSection>();
    // Added after the test for an empty list; any earlier, and the sections would never be used.
    way.push_back(start);
    // Sorted by the straight distance from the start, not along the course. The start is at
    // distance 0 and so comes first, which also keeps it from being dropped below.
    std::ranges::sort(way, {}, [start](Vector3 place) { return glm::distance(place, start); });
    // Thins out places that lie close together. With places in a line at 0, 5 and 20, the one at 5
    // goes, being nearer than 8 to the start.
    const auto repeated = std::ranges::unique(way, [](Vector3 a, Vector3 b) { return glm::distance(a, b) < LeastGap; });
    way.erase(repeated.begin(), repeated.end());
    return way;
}

} // namespace

void DebugPlayfield::Describe(TypeBuilder<DebugPlayfield>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugPlayfield");
    type.Base<Component>();
    type.Required("Drone", &DebugPlayfield::Drone);
    type.Required("Cheat", &DebugPlayfield::Cheat);
    type.Required("InputActionAsset", &DebugPlayfield::InputActionAsset);
    type.Required("Walls", &DebugPlayfield::Walls);
    type.Required("Wall", &DebugPlayfield::Wall);
}
LIST_TYPE(DebugPlayfield);

void DebugPlayfield::OnCreated()
{
    constexpr std::size_t Keys = 9;
    constexpr Vector3 AboveTheGround{0, 0.5f, 0};
    constexpr Vector3 BehindTheGrid{0, 0.5f, -2.5f};

    const std::vector<Vector3> spawns = PlacesOf<SpawnPoint>();
    const ObjectRef<QualifyTrigger> goal = Scenes::Current().Find<QualifyTrigger>();
    // A playfield needs at least one spawn point: at(0) throws without one, here in a race and in
    // PlaceDrone elsewhere.
    const std::vector<Vector3> places = goal ? WayFrom(spawns.at(0)) : spawns;
    const std::size_t count = std::min(Keys, places.size());
    // Twenty places give the indices 0, 2, 4, 7, 9, 11, 14, 16 and 19. Up to nine places are all
    // taken in order. The divisor is kept at 1 or more for the case of a single place.
    for (std::size_t i = 0; i < count; i++) // evenly, with the first and the last
        AddPoint(static_cast<int>(i) + 1, places[i * (places.size() - 1) / std::max<std::size_t>(count - 1, 1)] + AboveTheGround);
    PlaceDrone(places);
    if (DeveloperTools::AreOn()) // the benchmarks take only the drone
        MarkInvisibleWalls();
    if (!goal)
        return;

    AddPoint(0, goal->Owner().Find<Collider>()->WorldBounds().Centre());
    // Behind the spawn point with the lowest z, further down the same axis. The list can't be
    // empty here, since a goal has already made WayFrom take its first element.
    Cheat->Owner().SetPosition(std::ranges::min(spawns, {}, [](Vector3 spawn) { return spawn.z; }) + BehindTheGrid);
    Cheat->Init(goal->ReachCallback());
    if (DeveloperTools::AreOn())
        Cheat->RegisterScreenDebugListener();
}

void DebugPlayfield::AddPoint(int key, Vector3 position) const
{
    SceneObject& object = Owner().AddChild(fmt::format("Point {}", key));
    object.SetActive(false); // until it knows its key
    object.SetPosition(position);
    DebugTeleportPoint& point = object.Add<DebugTeleportPoint>();
    point.Key = key;
    point.InputActionAsset = InputActionAsset;
    // Switched on last, when the input actions are set as well as the key.
    object.SetActive(true);
}

/// With boxes that the tools' switch shows.
void DebugPlayfield::MarkInvisibleWalls() const
{
    for (const ObjectRef<BoxCollider>& collider : Scenes::Current().FindAll<BoxCollider>()) {
        const SceneObject& owner = collider->Owner();
        // A wall with something drawable below it can be seen already and needs no box.
        if (owner.Layer != Layers::Wall || owner.FindBelow<Drawable>())
            continue;
        SceneObject& mark = Instantiate(Wall, &*Walls);
        const Pose pose = collider->WorldPose();
        mark.SetPosition(pose.Position);
        mark.SetRotation(pose.Rotation);
        // The collider's size is in its own units, so the owner's scale is applied. A mirrored
        // owner has a negative scale, which abs undoes: a scale of (-2, 1, 3) and a size of (1, 4,
        // 1) give (2, 4, 3). As the scale is set locally, Walls itself has to stay unscaled.
        mark.SetLocalScale(glm::abs(owner.WorldScale()) * collider->Size());
    }
}

/// Around a whole arena, or the middle of a course: from further away the fog would be all that it measures.
void DebugPlayfield::PlaceDrone(const std::vector<Vector3>& places) const
{
    constexpr float LeastRadius = 20;
    constexpr float GreatestRadius = 45;
    constexpr float HeightPerRadius = 0.7f;

    // Starts from a real place and not from the origin, which might lie outside the field and
    // would stretch it.
    Bounds field{places.at(0), places.at(0)};
    for (const Vector3 place : places)
        field = {glm::min(field.Min, place), glm::max(field.Max, place)};
    Drone->Owner().SetPosition(field.Centre());
    // Held between 20 and 45, which puts the height between 14 and 31.5.
    Drone->Radius = std::clamp(glm::length(field.Extents()), LeastRadius, GreatestRadius);
    Drone->Height = Drone->Radius * HeightPerRadius;
    // Has to come last, as it lays the waypoints out from the position, Radius and Height set
    // above.
    Drone->MakeCircle();
}

} // namespace Kwex::Valdor
