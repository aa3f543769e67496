/*
 * Checks small parts of the match code without playing a round: mode settings, slots, the
 * arrangement of children, scenery by quality, debug switches, objects tied to an environment, and
 * curves. Most tests load an asset or build a few objects from JSON, call the part and compare the
 * outcome with values worked out by hand. The curves need no engine and use a plain TEST.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/StoredSettings.h"
#include "engine/graphics/Quality.h"
#include "game/match/GameSceneFactory.h"
#include "game/match/SlotMap.h"
#include "game/match/playfield/Arrangement.h"
#include "game/pawns/VectorExtensions.h"
#include "game/quality/GlobalQualitySettings.h"
#include "game/widgets/debug/DebugSwitches.h"
#include "game/widgets/modes/GameModesConfigManager.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Valdor {
namespace {

using testing::ElementsAre;
using RoundParts = EngineTest;

TEST_F(RoundParts, EachModeHasItsConfiguration)
{
    const auto modes = Assets::Current().Load<GameModesConfigManager>(GameModesConfigManager::AssetName);
    // Walks the names of the enum itself, so a mode that is added without a configuration fails
    // here under its name.
    for (const auto& named : TypeOf<SessionType>().Names) {
        SCOPED_TRACE(named.Name);
        const auto type = static_cast<SessionType>(named.Value);
        if (type != SessionType::Unknown)
            EXPECT_EQ(modes->GetGameModeConfig(type)->GameModeType, type);
        else
            EXPECT_THROW(modes->GetGameModeConfig(type), InvalidOperationError);
    }
    // The same mode is found without the second argument, so it is the flag that makes this call
    // fail.
    EXPECT_THROW(modes->GetGameModeConfig(SessionType::Cpr, true), InvalidOperationError);
}

TEST_F(RoundParts, ANewcomerTakesThePlaceThatWasLeftLast)
{
    SlotMap<int, char> map;
    for (const char letter : {'a', 'b', 'c', 'd'})
        map.Add(letter, letter);
    map.Remove('a');
    map.Remove('c');
    // Removing a key that is gone does nothing. It must not free the place a second time, or two
    // newcomers could end up in one.
    map.Remove('c');
    map.Add('x', 'x');
    // The places of a and c are free, and c left last, so x lands between b and d while the first
    // place stays empty. Four less two plus one makes the count 3.
    EXPECT_THAT(map.Values(), ElementsAre('b', 'x', 'd'));
    EXPECT_EQ(map.Count(), 3);
    EXPECT_THROW(map.Add('b', 'y'), ArgumentError);
}

TEST_F(RoundParts, AGroupIsCentredAndSortedWithoutMovingItsChildren)
{
    SceneObject& group = Build(R"({"position": [5, 0, 0], "rotation": [0, 180, 0], "children": [
        {"name": "b", "position": [5, 0, 0]}, {"name": "C", "position": [1, 0, 0]}, {"name": "A", "position": [3, 6, 0]}]})");
    const auto order = [&] { return group.Child(0).Name + group.Child(1).Name + group.Child(2).Name; };

    Arrangement::SetParentOnCenter(group);
    // The half turn puts the children at x 0, 4 and 2 in the world, with one of them at y 6. Their
    // mean is (2, 2, 0), and C stays at x 4 although its parent has moved.
    EXPECT_LT(glm::distance(group.Position(), {2, 2, 0}), 1e-4);
    EXPECT_LT(glm::distance(group.At("C").Position(), {4, 0, 0}), 1e-4);
    Arrangement::SortByName(group);
    // Upper and lower case count alike; by character code the capital C would come before b.
    EXPECT_EQ(order(), "AbC");
    Arrangement::SortByPosition(group);
    // The order follows x in the world, 0, 2 and 4. By local x the half turn would reverse it.
    EXPECT_EQ(order(), "bAC");
}

TEST_F(RoundParts, SceneryFollowsTheQuality)
{
    SceneObject& world = Build(R"({"components": [{"_t": "GameWorldEssentials", "QualitySettings": "settings/GlobalQuality.json"},
        {"_t": "ObjectQualityConfigurer", "LowExclusives": ["L"], "ObjectsActiveInMedium": ["M"], "ObjectsActiveInHigh": ["H"]}],
        "children": [{"name": "L"}, {"name": "M"}, {"name": "H"},
            {"name": "S", "components": [{"_t": "ObjectQualityConfigurer", "ObjectsActiveInHigh": ["."]}]}]})");
    // Joins the names of the active children in their order, so one string shows the whole state.
    const auto shown = [&] {
        std::string names;
        for (const ObjectRef<SceneObject>& child : world.Children())
            names += child->IsActive() ? child->Name : "";
        return names;
    };
    const auto quality = Assets::Current().Load<GlobalQualitySettings>("settings/GlobalQuality.json");

    Step();
    EXPECT_EQ(shown(), "L");
    quality->SetGlobalQuality(GlobalQuality::Mid);
    // Objects for medium stay on in high as well, while those exclusive to low go as soon as the
    // level rises.
    EXPECT_EQ(shown(), "M");
    quality->SetGlobalQuality(GlobalQuality::High);
    EXPECT_EQ(shown(), "MHS") << "one that has switched itself off comes back";
    // A forced level outranks the player's choice, so the Mid set after it changes nothing on the
    // scene.
    Engine::Get<Quality>().Force(QualityLevel::Low);
    quality->SetGlobalQuality(GlobalQuality::Mid);
    EXPECT_EQ(shown(), "L") << "the command line asks for another level than the player";
}

struct SwitchWatcher final : Component, IScreenDebugListener {
    static void Describe(TypeBuilder<SwitchWatcher>& type)
    {
        type.Name("Tests.SwitchWatcher");
        type.Base<Component>();
    }
    void OnScreenDebugUpdated(bool isEnabled) override { Heard.push_back(isEnabled); }

    // Keeps each call in order, so the test sees how often the watcher was told as well as what.
    std::vector<bool> Heard;
};

TEST_F(RoundParts, TheDebugSwitchesAreStoredAndTold)
{
    SceneObject& object = NewObject("Switches");
    auto& screen = object.Add<DebugScreenManager>();
    auto& watcher = object.Add<SwitchWatcher>();
    EXPECT_FALSE(object.Add<DebugPawnStateManager>().PawnDebugEnabled());

    // Registering tells the current state at once, hence two times true. One removal after two
    // registrations still leaves the watcher listening, so it hears the false once.
    screen.RegisterListener(watcher);
    screen.RegisterListener(watcher);
    screen.RemoveListener(watcher);
    screen.SetScreenDebugEnabled(false);
    EXPECT_THAT(watcher.Heard, ElementsAre(true, true, false));
    EXPECT_EQ(StoredSettings::Current().GetText("_SCREEN_DEBUG_"), "False");

    for (const auto& [stored, isOn] : {std::pair(" tRUE ", true), {"yes", false}}) {
        // Written past the manager, straight into the store, which shows that the getter reads the
        // stored text again. Case and outer spaces don't matter, and a word other than true counts
        // as off.
        StoredSettings::Current().SetText("_SCREEN_DEBUG_", stored);
        EXPECT_EQ(screen.ScreenDebugEnabled(), isOn) << stored;
    }
}

TEST_F(RoundParts, WhatIsNotForProductionIsOffOrGone)
{
    SceneObject& panel = Build(R"({"children": [
        {"name": "Off", "components": [{"_t": "DisableGOByEnviroment", "AvailableOnDev": true}]},
        {"name": "Gone", "components": [{"_t": "DisableGOByEnviroment", "DisableStrategy": "Destroy"}]},
        {"name": "Kept", "components": [{"_t": "DisableGOByEnviroment", "AvailableOnPrd": true}]}]})");
    // Being available for development doesn't help here, so the tests run under the rules for
    // production. Without a strategy the object is switched off but stays in the tree; with
    // Destroy it can't be found any more.
    EXPECT_FALSE(panel.At("Off").IsActive());
    EXPECT_EQ(panel.FindAt("Gone"), nullptr);
    EXPECT_TRUE(panel.At("Kept").IsActive());
}

TEST(VectorExtensions, CurvesMeetTheirEndsAndGoStraightOnBeyond)
{
    const Vector3 from{0, 0, 0}, leaving{3, 0, 0}, to{4, 2, 0}, arriving{0, 6, 0};
    // Outside 0 to 1 the curve goes on along the velocity at the nearer end. At -1 that is from -
    // leaving; at 1.5 it is to + arriving / 2, which is (4, 5, 0).
    EXPECT_EQ(BezierVelocities(from, leaving, to, arriving, -1), -leaving);
    EXPECT_EQ(BezierVelocities(from, leaving, to, arriving, 1.5f), to + arriving / 2.f);
    EXPECT_EQ(Bezier3(from, leaving, arriving, to, 1.5f, true), to + arriving / 2.f);
    for (const float t : {0.f, 0.3f, 1.f}) // two ways to write the same curve
        EXPECT_LT(glm::distance(BezierVelocities(from, leaving, to, arriving, t), Hermite(from, to, leaving, arriving, t)), 1e-5);

    // The normal need not have unit length. Taking the part along it out of (0, 0, 1) leaves (0,
    // 0.5, 0.5), which is then normalized. A zero normal gives no slope, and the vector comes back
    // unchanged.
    EXPECT_LT(glm::distance(RotateVectorToGround(Forward, {0, 2, -2}), glm::normalize(Vector3(0, 1, 1))), 1e-5);
    EXPECT_EQ(RotateVectorToGround(Forward, {}), Forward);
}

} // namespace
} // namespace Kwex::Valdor
