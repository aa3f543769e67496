/*
 * Checks the life of scene objects and components: callbacks, destruction, lookup, order, places,
 * cloning and events. A Probe writes its callbacks to a trace as name and callback, and an entry
 * in Probe::Actions under the same key runs a test's code inside that callback. Step carries out
 * waiting starts, updates and destructions. TakeTrace and TakeErrors hand over what has gathered,
 * so calling them between stages lets each stage be compared on its own.
 */
#include "engine/objects/Clone.h"
#include "tests/engine/objects/Probe.h"

namespace Orbis::Probing {
namespace {

using testing::ElementsAre;

using Objects = ProbeTest;

// b starts inactive, so its Probe is silent until it is switched on, and searches pass over b and
// its leaf unless inactive objects are asked for. The counts 1, 2 and 3 tell the probes apart.
constexpr std::string_view Family = R"({"name": "a", "components": [{"_t": "Probe", "Count": 1}], "children": [
    {"name": "b", "active": false, "components": [{"_t": "Probe", "Count": 2}], "children": [{"name": "leaf"}]},
    {"name": "c", "components": [{"_t": "Probe", "Count": 3}]}]})";

TEST_F(Objects, LiveThroughTheirCallbacksInOrder)
{
    SceneObject& a = Build(Family);
    EXPECT_EQ(TakeTrace(), "a.Created a.Enabled c.Created c.Enabled");
    Step();
    EXPECT_EQ(TakeTrace(), "a.Started c.Started a.Update c.Update");
    // Created comes when an object first becomes active, not when it is built, so b hears it only
    // now.
    a.At("b").SetActive(true);
    a.At("c").Find<Probe>()->SetEnabled(false);
    Step();
    EXPECT_EQ(TakeTrace(), "b.Created b.Enabled c.Disabled b.Started a.Update b.Update");
    Engine::Current().SetPaused(true);
    // The second call changes nothing and brings no second Paused. c is disabled and hears none.
    Engine::Current().SetPaused(true);
    EXPECT_EQ(TakeTrace(), "a.Paused b.Paused");
    // c is already disabled, so it gets neither Quit nor another Disabled, but it is still told of
    // its destruction.
    EndEngine();
    EXPECT_EQ(TakeTrace(), "a.Quit b.Quit a.Disabled b.Disabled a.Destroyed b.Destroyed c.Destroyed");
}

TEST_F(Objects, DoNotStartWhereCreatedSwitchedThemOff)
{
    // Switching off the parent within its first callback must also keep c, which comes later in
    // the order, from being created.
    Probe::Actions["a.Created"] = [](Probe& probe) { probe.Owner().SetActive(false); };
    Build(Family);
    Step();
    EXPECT_EQ(TakeTrace(), "a.Created");
}

TEST_F(Objects, GoOnAfterAnErrorInOneCallback)
{
    // Bell is unset, so reading it throws out of a.Update. The error is noted and c still gets its
    // update.
    Probe::Actions["a.Update"] = [](Probe& probe) { probe.Bell->Ring(1); };
    Build(Family);
    Step();
    EXPECT_THAT(TakeTrace(), testing::EndsWith("a.Update c.Update"));
    EXPECT_THAT(TakeErrors(), ElementsAre("A destroyed or unset object was read."));
}

TEST_F(Objects, AreAbsentAtOnceAndReadableUntilTheFrameEnds)
{
    SceneObject& a = Build(Family);
    const ObjectRef<Probe> b = a.At("b").Find<Probe>();
    const ObjectRef<SceneObject> c = a.FindAt("c");
    b->Owner().Destroy();

    // The handle tests false at once but can still be read until the frame ends, while counts,
    // sibling indices and lookups of the parent already leave b out.
    EXPECT_FALSE(b);
    EXPECT_EQ(b->Owner().Parent(), &a);
    EXPECT_EQ(a.ChildCount(), 1);
    EXPECT_EQ(c->SiblingIndex(), 0);
    EXPECT_EQ(a.FindAt("b"), nullptr);
    Step();
    EXPECT_THROW(b->Ring(1), MissingReferenceError);

    const ObjectRef<Probe> old = c->Find<Probe>();
    old->Destroy();
    // A component that waits for its end must not be handed out again, so a new one is added
    // beside it, and after the step just that one is left.
    EXPECT_NE(c->FindOrAdd<Probe>().Id(), old->Id());
    Step();
    EXPECT_EQ(c->Components().size(), 1U);
}

TEST_F(Objects, ThatGoInOneFrameStillReachEachOtherAsTheyPart)
{
    Probe& first = AddProbe("first");
    Probe& second = AddProbe("second");
    first.Bell = second;
    second.Bell = first;
    int rung = 0;
    // The count goes up only after Ring has returned, so a Bell that could no longer be read would
    // leave it below 2. One probe goes with its object, the other as a component alone.
    Probe::Actions["first.Destroyed"] = Probe::Actions["second.Destroyed"] = [&](Probe& probe) {
        probe.Bell->Ring(1);
        rung++;
    };
    first.Owner().Destroy();
    second.Destroy();
    Step();
    EXPECT_EQ(rung, 2);
}

TEST_F(Objects, MayBeLetGoAsleepWhileAComponentWaitsForItsEnd)
{
    // What CloneAsleep returns is a temporary, gone at the end of this statement, while the
    // destruction of the Probe still waits for the step.
    CloneAsleep(Build(Family))->Find<Probe>()->Destroy();
    EXPECT_NO_THROW(Step());
}

TEST_F(Objects, GoAtOnceOrAfterADelay)
{
    SceneObject& a = Build(Family);
    const ObjectRef<SceneObject> b = a.FindAt("b");
    // b is inactive, but its delay runs all the same: it is there after 0.98 seconds and gone one
    // frame later.
    b->DestroyAfter(1);
    TakeTrace();
    a.At("c").DestroyNow();
    EXPECT_EQ(TakeTrace(), "c.Disabled c.Destroyed");
    StepFor(0.98);
    EXPECT_TRUE(b);
    Step();
    EXPECT_FALSE(b);
}

TEST_F(Objects, SurviveAnyWayOfDestroyingFromInsideAnyCallback)
{
    // Seven ways in six callbacks make 42 runs. They end the component, its object or its parent,
    // at once or with the frame; one first adds a child with a Probe of its own, and one unloads
    // the scenes.
    const std::function<void(Probe&)> ways[] = {
        [](Probe& probe) { probe.Destroy(); },
        [](Probe& probe) { probe.DestroyNow(); },
        [](Probe& probe) { probe.Owner().DestroyNow(); },
        [](Probe& probe) { probe.Owner().Parent()->Destroy(); },
        [](Probe& probe) { probe.Owner().Parent()->DestroyNow(); },
        [](Probe& probe) { probe.Owner().AddChild("late").Add<Probe>().Owner().Parent()->Destroy(); },
        [](Probe&) { Scenes::Current().UnloadAll(); },
    };
    for (const std::string callback : {"Created", "Enabled", "Started", "Update", "Disabled", "Destroyed"})
        for (const auto& way : ways) {
            bool hasActed = false;
            // The exchange lets the way run once in each round, even if the callback comes again.
            // c is the one to act because it has a parent to destroy.
            Probe::Actions = {{"c." + callback, [&](Probe& probe) { std::exchange(hasActed, true) ? void() : way(probe); }}};
            Build(Family);
            Step();
            // Ends c where the way has not done so, and brings about Disabled and Destroyed for
            // the rounds that act in them.
            Scenes::Current().UnloadAll();
            Step();
            const auto count = [](const std::string& line) { return std::ranges::count(Probe::Trace, line); };
            // Whatever the way, c must be destroyed exactly once, have as many Disabled as
            // Enabled, and leave nothing in the census.
            EXPECT_TRUE(hasActed);
            EXPECT_EQ(count("c.Destroyed"), 1) << callback << ": " << TakeTrace();
            EXPECT_EQ(count("c.Enabled"), count("c.Disabled")) << callback << ": " << TakeTrace();
            EXPECT_THAT(Engine::Current().TakeCensus(), testing::IsEmpty()) << callback;
            TakeTrace();
        }
}

TEST_F(Objects, KeepTheirLastNameForWhoeverPinsThem)
{
    // A Ref keeps the component itself alive beyond the unload, whereas an ObjectRef turns false.
    // The name can still be read then, but the owner cannot.
    const Ref<Probe> pinned(&AddProbe("Modal"));
    const ObjectRef<Probe> handle = *pinned;
    Scenes::Current().UnloadAll();
    Step();
    EXPECT_FALSE(handle);
    EXPECT_EQ(pinned->OwnerName(), "Modal");
    EXPECT_THROW(pinned->Owner(), MissingReferenceError);
}

TEST_F(Objects, AreFoundByClassAndInterface)
{
    SceneObject& a = Build(Family);
    const auto counts = [](const std::vector<ObjectRef<Probe>>& probes) {
        std::vector<int> result;
        for (const auto& probe : probes)
            result.push_back(probe->Count);
        return result;
    };
    EXPECT_THAT(counts(a.FindAllBelow<Probe>()), ElementsAre(1, 3));
    EXPECT_THAT(counts(Scenes::Current().FindAll<Probe>(Inactive::Include)), ElementsAre(1, 2, 3));
    // The climb from leaf finds the Probe on b although b is inactive, and ringing adds to its
    // count: 2 + 10 = 12.
    a.At("b/leaf").FindAbove<IRinging>()->Ring(10);
    EXPECT_EQ(a.At("b").Find<Component>().As<Probe>()->Count, 12);
    // leaf is not switched off itself; lying below b is enough to hide it.
    EXPECT_FALSE(Scenes::Current().FindNamed("leaf"));
    EXPECT_TRUE(Scenes::Current().FindNamed("leaf", Inactive::Include));
    EXPECT_TRUE(a.At("b/leaf").Add(*Engine::Current().Types.Find("Test.Probe")).As(TypeOf<IRinging>()));
}

TEST_F(Objects, KeepTheOrderTheyAreGiven)
{
    SceneObject& row = Build(R"({"children": [{"name": "a"}, {"name": "b"}, {"name": "c"}]})");
    const auto order = [&] { return row.Child(0).Name + row.Child(1).Name + row.Child(2).Name; };
    row.Child(0).SetAsLastSibling();
    EXPECT_EQ(order(), "bca");
    // An index below 0 is taken as 0, so c moves to the front of b, c, a.
    row.Child(1).SetSiblingIndex(-5);
    EXPECT_EQ(order(), "cba");
    EXPECT_THROW(row.Child(3), ArgumentError);
    // A parent below its own child would close a ring, so this is refused.
    EXPECT_THROW(row.SetParent(&row.Child(0)), InvalidOperationError);
}

TEST_F(Objects, ChangeParentKeepingEitherPlace)
{
    SceneObject& arm
        = Build(R"({"position": [1, 0, 0], "rotation": [0, 90, 0], "scale": 2, "children": [{"position": [0, 0, 1]}]})");
    SceneObject& hand = arm.Child(0);
    const auto isAt = [&](Vector3 place) { return glm::distance(hand.Position(), place) < 1e-4f; };
    // The child's (0, 0, 1) is doubled to (0, 0, 2), turned by 90 degrees about y to (2, 0, 0),
    // and moved by the arm's (1, 0, 0) to (3, 0, 0).
    EXPECT_TRUE(isAt({3, 0, 0}));
    const std::uint32_t version = hand.PlaceVersion();
    arm.SetLocalPosition({1, 5, 0});
    // A move of the parent counts as a move of the child too, though its local position is the
    // same.
    EXPECT_NE(hand.PlaceVersion(), version);

    hand.SetParent(nullptr, Keep::WorldPlace);
    // To stay where it was, the hand takes over the arm's scale of 2 and its turn of 90 degrees as
    // its own.
    EXPECT_EQ(hand.Parent(), nullptr);
    EXPECT_TRUE(isAt({3, 5, 0}));
    EXPECT_EQ(hand.LocalScale(), Vector3(2));
    EXPECT_NEAR(hand.LocalAngles().y, 90, 1e-3);
    hand.SetParent(&arm, Keep::LocalPlace);
    // The local (3, 5, 0) is now doubled to (6, 10, 0), turned to (0, 10, -6) and moved by the
    // arm's (1, 5, 0).
    EXPECT_TRUE(isAt({1, 15, -6}));
}

TEST_F(Objects, AreClonedWithCurrentValuesAndTheirInnerReferences)
{
    SceneObject& top = Build(R"({"children": [{"name": "outside"},
        {"name": "card", "position": [1, 2, 3], "children": [{"name": "bell", "components": [{"_t": "Probe"}]}],
         "components": [{"_t": "Probe", "Bell": "bell", "Links": [{"To": "bell"}, {"To": "../outside"}]}]}]})");
    Probe& source = *top.At("card").Find<Probe>();
    source.Count = 5;
    source.Unsaved = 6;

    // Cloning a component clones its whole object and returns the counterpart in the copy. Count
    // comes along and Unsaved does not. References to the bell inside the card lead to the copy's
    // own bell, while the one to "outside" still leads to the same object.
    Probe& copy = Clone(source, &top);
    SceneObject& bell = copy.Owner().At("bell");
    EXPECT_EQ(copy.Count, 5);
    EXPECT_EQ(copy.Unsaved, 0);
    EXPECT_EQ(copy.Owner().LocalPosition(), Vector3(1, 2, 3));
    EXPECT_EQ(copy.Bell, bell.Find<Probe>());
    EXPECT_EQ(copy.Links[0]->To.Get(), &bell);
    EXPECT_EQ(copy.Links[1]->To.Get(), top.FindAt("outside"));
    EXPECT_EQ(source.Links[0]->To.Get(), source.Owner().FindAt("bell"));

    Vector3 placeWhenCreated{};
    Probe::Actions["card.Created"] = [&](Probe& probe) { placeWhenCreated = probe.Owner().Position(); };
    // The new parent is not at the origin, so (7, 8, 9) is a place in the world. It must be set
    // before Created runs, or that callback would read a wrong position.
    Clone(source.Owner(), {7, 8, 9}, NoRotation, &bell);
    EXPECT_EQ(placeWhenCreated, Vector3(7, 8, 9));
    source.Owner().SetActive(false);
    EXPECT_FALSE(Clone(source.Owner(), &top).IsActive());
}

TEST_F(Objects, KeepTheAnglesThatTheirFileGaveThem)
{
    const SceneObject& sign = Build(R"({"rotation": [0, 0, -10]})");
    EXPECT_EQ(Clone(sign, nullptr).LocalAnglesAsSet(), Vector3(0, 0, -10)); // from 350, a tween to 10 would go the long way round
}

TEST_F(Objects, CallListenersByName)
{
    SceneObject& top = Build(R"({"children": [{"name": "lamp"}], "components": [{"_t": "Probe", "Listeners": [
        {"Target": ".", "Method": "Rink"}, {"Target": ".", "Method": "Ring", "Argument": 4},
        {"Target": "lamp", "Method": "SetActive", "Argument": false}]}]})");
    // The unknown method of the first listener is noted as an error, and the two after it are
    // still called.
    CallListeners(top.Find<Probe>()->Listeners);
    EXPECT_EQ(top.Find<Probe>()->Count, 4);
    EXPECT_FALSE(top.At("lamp").IsActive());
    EXPECT_THAT(TakeErrors(), ElementsAre(testing::HasSubstr("a method Rink")));
}

using Events = ProbeTest;

TEST_F(Events, EndWithTheirOwnerOrSubscription)
{
    Probe& sender = AddProbe("sender");
    Probe& owner = AddProbe("owner");
    Probe& leaver = AddProbe("leaver");
    int heard = 0;
    sender.Rang.Subscribe(owner, &Probe::Ring);
    sender.Rang.Subscribe(leaver, &Probe::Ring);
    Subscription subscription = sender.Rang.Subscribe([&](int times) { heard += times; });
    // Three listeners get 1 each, which makes 3. Each is then ended in its own way, so the 10 must
    // reach nobody. No step follows, which is why the destroyed owner can still be read below.
    sender.Rang(1);
    owner.Destroy();
    sender.Rang.Unsubscribe(leaver);
    subscription = {};
    sender.Rang(10);
    EXPECT_EQ(owner.Count + leaver.Count + heard, 3);
}

TEST_F(Events, LetGoOfWhatAnEndedHandlerHolds)
{
    Probe& sender = AddProbe("sender");
    const auto held = MakeRef<Link>();
    sender.Rang.Subscribe(sender, [held](int) {});
    sender.Rang.Unsubscribe(sender);
    // The handler's copy of the reference must go when it is unsubscribed, not when the sender is
    // destroyed.
    EXPECT_TRUE(held->HasOneOwner());
}

TEST_F(Events, SurviveWhatTheirSubscribersDo)
{
    const ObjectRef<Probe> sender = AddProbe("sender");
    Probe& victim = AddProbe("victim");
    Probe& last = AddProbe("last");
    // The first handler destroys the next subscriber and the sender and then throws, yet the call
    // must go on to last. Its count is 2 and not 4, because the handler added during the call
    // takes no part in it.
    sender->Rang.Subscribe(last, [&](int) {
        sender->Rang.Subscribe(last, &Probe::Ring); // waits for a next call
        victim.Owner().DestroyNow();
        sender->Owner().DestroyNow();
        throw Error("after all that");
    });
    sender->Rang.Subscribe(victim, [](int) { FAIL() << "called after it was destroyed"; });
    sender->Rang.Subscribe(last, &Probe::Ring);
    sender->Rang(2);
    Step();
    EXPECT_EQ(last.Count, 2);
    EXPECT_THAT(TakeErrors(), ElementsAre("after all that"));
}

} // namespace
} // namespace Orbis::Probing
