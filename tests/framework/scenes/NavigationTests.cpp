/*
 * Checks scene navigation by comparing a text trace of the lifecycle hooks with the order
 * expected. A test asks Navigation for a move, lets it settle, and reads what was traced since the
 * last reading. Scripts keyed by hook name, such as "B.Load", make one hook fail, wait or add a
 * note, which opens the moments in the middle of a transition to inspection. Stacks are checked by
 * popping down to Home, and overlays also by their sorting order, the object that receives touches
 * and the results they hand back.
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Raycaster.h"
#include "engine/graphics/Camera.h"
#include "framework/application/BaseBootableScene.h"
#include "framework/scenes/SceneInjector.h"
#include "framework/scenes/SceneLoadingProgress.h"
#include "tests/framework/application/SmallApplication.h"

#include <fmt/format.h>

namespace Kwex::Tamber {
namespace {

using testing::AllOf, testing::StartsWith, testing::ThrowsMessage;
using testing::Contains, testing::ElementsAre, testing::EndsWith, testing::HasSubstr, testing::IsEmpty, testing::Not,
    testing::SizeIs;

// In a trace, braces enclose what runs inside the transition's guard.
class Navigating : public SmallApplicationTest {
protected:
    Navigating() { Start(); }

    // Trace of a full screen leaving. The doubled brace prints as a single one, so Leaves("Home")
    // starts with "{ back:none app.WillDisappear Home.WillDisappear". The trailing space lets
    // Arrives be appended directly.
    static std::string Leaves(std::string_view name)
    {
        return fmt::format("{{ back:none app.WillDisappear {0}.WillDisappear {0}.DidDisappear app.DidDisappear ", name);
    }
    static std::string Arrives(std::string_view name)
    {
        // The closing brace stands before DidAppear: the guard is released and the back button
        // belongs to the new scene before that hook runs, so another transition may start while
        // DidAppear is still going on.
        return fmt::format(
            "app.WillLoad {0}.Load {0}.DidLoad app.WillAppear {0}.WillAppear }} back:{0} {0}.DidAppear app.DidAppear", name);
    }

    /// The scenes that popping leads through, down to Home.
    std::string WayBack()
    {
        std::string way = Top();
        // The length limit ends the loop when a Pop has no effect and Home is never reached; the
        // comparison then fails instead of hanging.
        while (Top() != "Home" && way.size() < 50) {
            Navigation().Pop();
            Settled();
            way += " " + Top();
        }
        return way;
    }

    static std::string TouchedObject() { return Raycaster::TopmostAt({640, 360}).Object->Path(); }
};

TEST_F(Navigating, PushPopAndReplaceCallTheHooksInOrder)
{
    Navigation().Push(Data("A"));
    EXPECT_EQ(Settled(), Leaves("Home") + Arrives("A"));

    Navigation().Replace(Data("B"));
    EXPECT_EQ(Settled(), Leaves("A") + Arrives("B"));

    const auto result = MakeRef<TracedResult>();
    Navigation().Pop(result);
    EXPECT_EQ(Settled(), Leaves("B") + Arrives("Home"));
    // The result given to Pop is read from the scene that comes to the top, and as the same
    // object. The count after it shows that A and B were both unloaded.
    EXPECT_EQ(Navigation().TopScene()->TryGetSceneDataResult<TracedResult>(), result);
    EXPECT_EQ(Scenes::Current().All().size(), 1u);
}

TEST_F(Navigating, StacksRememberTheWayBack)
{
    // Each row starts at Home, where WayBack left the previous one. A list given to Replace takes
    // the place of the top scene alone, PopStack drops the whole last group (B and C), and
    // ReplaceStack swaps A and B together for C.
    const struct {
        std::vector<std::function<void()>> Moves;
        std::string Way;
    } cases[] = {
        {{[] { Navigation().Push(Data("C")); }, [] { Navigation().Replace({Data("A"), Data("B"), Data("C")}); }}, "C B A Home"},
        {{[] { Navigation().PushStacks({{Data("A"), Data("B")}, {Data("C")}}); }}, "C B A Home"},
        {{[] { Navigation().PushStacks({{Data("A")}, {Data("B"), Data("C")}}); }, [] { Navigation().PopStack(); }}, "A Home"},
        {{[] { Navigation().PushStacks({{Data("A"), Data("B")}}); }, [] { Navigation().ReplaceStack(Data("C")); }}, "C Home"},
    };
    for (const auto& [moves, way] : cases) {
        for (const auto& move : moves) {
            move();
            Settled();
        }
        EXPECT_EQ(WayBack(), way);
    }
}

TEST_F(Navigating, WhatIsAskedDuringATransitionChangesNothing)
{
    Navigation().Push(Data("A"));
    // These calls come while the push of A is still running. They are dropped rather than queued,
    // or the way back at the end wouldn't be "A Home".
    Navigation().Replace(Data("B"));
    Navigation().ReplaceStack(Data("B"));
    Navigation().Pop();
    EXPECT_THAT(TouchedObject(), HasSubstr("InputBlocker"));
    // A caller that gets a task learns of the refusal through its failure; nothing is thrown from
    // the call itself.
    EXPECT_EQ(MessageOf(Navigation().PushOverlay(Data("C")).Failure()), "Transição entre cenas acontecendo simultaneamente");
    Settled();
    EXPECT_EQ(WayBack(), "A Home");
}

// Adds the end of an overlay to the trace, with "+result" if it left one. The overlay is taken by
// value so that the coroutine holds its own reference while it waits.
Task<> NoteExit(Ref<TracedScene> overlay)
{
    const Ref<TracedResult> result = co_await overlay->WaitForExit();
    co_await Trace::Note("exit:" + overlay->OwnerName() + (result ? "+result" : ""));
}

TEST_F(Navigating, AnOverlayIsStillReadableWhenItsSceneHasGone)
{
    const Ref<TracedScene> overlay = Await(Navigation().PushOverlay(Data("A")));
    // Home isn't left under an overlay, so it gets no disappearing hooks, only OnOverlayEnter at
    // the very end.
    EXPECT_EQ(Settled(), "{ back:none " + Arrives("A") + " Home.OnOverlayEnter");
    EXPECT_THAT(TouchedObject(), EndsWith("Canvas/OverlayInputBlocker"));
    EXPECT_TRUE(overlay->CanvasBackgroundImage());
    EXPECT_EQ(SceneInjector::SceneOf(overlay->GetCanvas().Owner()).Get(), overlay.Get());

    NoteExit(overlay).Forget();
    // Two results travel different ways: SceneResult goes to whoever awaits WaitForExit, while the
    // one given to PopOverlay goes to the scene below.
    overlay->SceneResult = MakeRef<TracedResult>();
    // Notes whether scene A is still loaded when its last hook runs. It is expected to be gone, so
    // that hook and the awaiting code work with an object whose scene has been unloaded.
    Happened.Scripts["A.DidDisappear"] = [] { return Trace::Note(Scenes::Current().Named("A") ? "loaded" : "unloaded"); };
    const auto forHome = MakeRef<TracedResult>();
    Navigation().PopOverlay(forHome);
    // Unlike a full screen, an overlay gets DidDisappear after the guard has closed and Home has
    // the back button again.
    EXPECT_EQ(Settled(),
        "{ back:none app.WillDisappear A.WillDisappear } back:Home A.DidDisappear unloaded app.DidDisappear Home.OnOverlayExit "
        "exit:A+result");
    EXPECT_EQ(Navigation().TopScene()->TryGetOverlaySceneDataResult<TracedResult>(), forHome);
    EXPECT_EQ(Scenes::Current().Active().Name(), "Home");
}

TEST_F(Navigating, AReplacedOverlayHandsOnItsOrderAndTellsNobodyBelow)
{
    const Ref<TracedScene> first = Await(Navigation().PushOverlay(Data("A"), false));
    const Ref<TracedScene> second = Await(Navigation().PushOverlay(Data("B")));
    EXPECT_FALSE(first->CanvasBackgroundImage());
    EXPECT_EQ(first->GetCanvas().SortingOrder(), 1);
    EXPECT_EQ(second->GetCanvas().SortingOrder(), 2);
    NoteExit(second).Forget();
    // Drops the trace of the two pushes so that the next reading holds the replacement only.
    Happened.Take();

    Navigation().ReplaceOverlay(Data("C"));
    // The scenes below hear nothing: the trace has neither OnOverlayExit nor OnOverlayEnter. B's
    // exit carries no "+result" because none was set.
    EXPECT_EQ(Settled(), Leaves("B") + "exit:B " + Arrives("C"));
    EXPECT_EQ(Navigation().TopScene()->GetCanvas().SortingOrder(), 2);
    EXPECT_FALSE(Scenes::Current().Named("B"));

    // A lies beneath C here, so closing it has to wait. Once C is popped, A goes too and the order
    // falls from 2 back to 0.
    const Task<> closing = Navigation().CloseOverlay(first);
    Step(5);
    EXPECT_EQ(Top(), "C") << "it waits its turn, and closes no other";
    Navigation().PopOverlay();
    Await(closing);
    EXPECT_EQ(Top(), "Home");
    EXPECT_EQ(Navigation().CurrentSortingOrder(), 0);
}

TEST_F(Navigating, AHeldLoadWaitsForItsLoadingScreen)
{
    int reports = 0;
    // The false holds the scene back after loading until ActivateScene is called. The callback
    // refers to the local counter, which therefore has to outlive the progress.
    const auto progress
        = MakeRef<SceneLoadingProgress>(false, *Navigation().TopScene(), [&](SceneLoadingProgress&) { reports++; });
    Navigation().Replace(Data("A"), progress);
    StepUntil([&] { return progress->Done(); });
    // Counting starts again once loading is done, to show that the held state still reports once
    // per step: 10 steps, 10 reports.
    reports = 0;
    Step(10);
    EXPECT_EQ(reports, 10);
    // Home has left, but nothing of A has run yet. Take gives no trailing space, so one is added
    // to match Leaves.
    EXPECT_EQ(Happened.Take() + " ", Leaves("Home"));

    progress->ActivateScene();
    EXPECT_EQ(Settled(), Arrives("A"));
    EXPECT_EQ(reports, 10) << "none for a loading screen that is gone";
}

TEST_F(Navigating, AFailedTransitionLeavesTheOldScreenUsable)
{
    Navigation().Push(Data("A"));
    Settled();
    const Ref<TracedScene> overlay = Await(Navigation().PushOverlay(Data("B")));
    // Each move must fail while overlay B lies over A. The rows with an empty hook name break no
    // hook: a push under an open overlay and a scene called Missing fail by themselves.
    const struct {
        std::string BrokenHook;
        std::function<void()> Move;
    } cases[] = {
        {"", [] { Navigation().Push(Data("C")); }},
        {"", [] { Navigation().PushOverlay(Data("Missing")).Forget(); }},
        {"C.Load", [] { Navigation().PushOverlay(Data("C")).Forget(); }},
        {"C.WillAppear", [] { Navigation().ReplaceOverlay(Data("C")); }},
        {"B.WillDisappear", [] { Navigation().PopOverlay(); }},
    };
    for (const auto& [brokenHook, move] : cases) {
        SCOPED_TRACE(brokenHook);
        // Replaces the whole map, so the hook broken for the previous row works again.
        Happened.Scripts = {{brokenHook, Fail}};
        move();
        Settled();
        EXPECT_THAT(TakeErrors(), Not(IsEmpty()));
        EXPECT_EQ(Navigation().TopScene(), overlay);
        EXPECT_EQ(App().GetManager<BackManager>()->Topmost(), overlay);
        EXPECT_EQ(Navigation().CurrentSortingOrder(), 1);
        // Only A and B may be loaded; a C that got as far as loading must have been unloaded
        // again.
        EXPECT_EQ(Scenes::Current().All().size(), 2u);
        EXPECT_FALSE(overlay->WaitForExit().IsDone());
    }
    // B.WillDisappear is still broken from the last row and would stop this pop as well.
    Happened.Scripts.clear();
    Await(Navigation().PopOverlayAsync());

    Navigation().Replace(Data("Missing"));
    // A had begun to leave, so a failed replacement must end the guard and give A the back button
    // again.
    EXPECT_THAT(Settled(), EndsWith("} back:A"));
    EXPECT_THAT(TakeErrors(),
        Contains(AllOf(StartsWith("[SceneManager.Replace:"),
            HasSubstr("Excecão ao trocar de cena, cena atual A, cena destino, Missing: "))));
    EXPECT_EQ(WayBack(), "A Home");

    Navigation().Pop();
    EXPECT_EQ(Settled(), "") << "the last scene isn't even asked to leave";
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("cena atual Home: ")));
}

TEST_F(Navigating, ALateFailureLeavesTheNextTransitionItsGuard)
{
    const TaskSource<> appeared;
    const TaskSource<> loaded;
    // Both hooks wait on sources the test controls. A's DidAppear lies outside the guard, so the
    // push of B may begin while it is pending, and B.Load then keeps B's transition inside its own
    // guard.
    Happened.Scripts["A.DidAppear"] = [&] { return appeared.Task(); };
    Happened.Scripts["B.Load"] = [&] { return loaded.Task(); };
    Navigation().Push(Data("A"));
    Settled();
    Navigation().Push(Data("B"));
    StepUntil([] { return bool(Scenes::Current().Named("B")); });

    // The failure belongs to A's finished transition. It is logged, but it must not release the
    // guard that B now holds.
    appeared.TryFail(std::make_exception_ptr(Error("broken on purpose")));
    EXPECT_THAT(TakeErrors(), SizeIs(1));
    EXPECT_TRUE(Navigation().IsTransitioning());
    loaded.TrySet();
    Happened.Scripts.clear();
    EXPECT_EQ(WayBack(), "B A Home");
}

TEST_F(Navigating, AScreenThatLeftWhileItsOverlayWasClosingGetsNoNotice)
{
    const Task<Ref<TracedResult>> exit = Await(Navigation().PushOverlay(Data("A")))->WaitForExit();
    const TaskSource<> gone;
    // Keeps the closing overlay in its last hook while Home, the scene due to be told, is replaced
    // by B.
    Happened.Scripts["A.DidDisappear"] = [&] { return gone.Task(); };
    Navigation().PopOverlay();
    Settled();
    Navigation().Push(Data("B"));
    Settled();
    gone.TrySet();
    // Home.OnOverlayExit is missing because Home has left by now, yet whoever awaited the
    // overlay's exit is still served.
    EXPECT_EQ(Settled(), "app.DidDisappear");
    EXPECT_TRUE(exit.IsDone());
}

TEST_F(Navigating, ASceneThatIsBuiltWronglyIsNamed)
{
    // Names scene A but asks for another scene type than the TracedScene found there.
    struct OtherData final : IOverlaySceneData<BaseBootableScene> {
        std::string SceneName() const override { return "A"; }
    };
    WriteContent("scenes/Twice.json", R"({"children": [{"components": [{"_t": "TracedScene"}]},
        {"template": "templates/shell/ScreenCanvas.json"}, {"template": "templates/shell/ScreenCanvas.json"}]})");
    EXPECT_THAT([] { Await(Navigation().PushOverlay(Data("Twice"))); },
        ThrowsMessage<InvalidOperationError>("Não pode haver mais de um canvas no root da cena"));
    EXPECT_THAT([] { Await(Navigation().PushOverlay(MakeRef<OtherData>())); },
        ThrowsMessage<InvalidOperationError>(EndsWith("requisitado.Atual: TracedScene, requisitado: BaseBootableScene")));
    // The wrong type comes to light only after the overlay is in place: the caller's task fails,
    // but A stays on top.
    EXPECT_EQ(Top(), "A");
}

TEST_F(Navigating, ASceneWithItsOwnCameraTakesOverUntilItLeaves)
{
    // The camera path is relative to the object holding the scene, so "../Eye" means its sibling.
    WriteContent("scenes/World.json", R"({"children": [
        {"name": "World", "components": [{"_t": "TracedScene", "CustomCamera": "../Eye"}]},
        {"name": "Eye", "components": [{"_t": "Camera"}]}, {"template": "templates/shell/ScreenCanvas.json"}]})");
    const ObjectRef<Camera> main = Navigation().TopScene()->MainCamera();
    const ObjectRef<Canvas> persistent = App().Owner().At("Ddol/CanvasRoot").Find<Canvas>();
    Navigation().Push(Data("World"));
    Settled();
    const Ref<TracedScene> overlay = Await(Navigation().PushOverlay(Data("A")));
    // While World is up, its camera also serves the overlay above it and the persistent canvas,
    // which belongs to no scene on the stack.
    EXPECT_FALSE(main->IsRunning());
    EXPECT_EQ(overlay->GetCanvas().GetCamera()->OwnerName(), "Eye");
    EXPECT_EQ(persistent->GetCamera()->OwnerName(), "Eye");

    Await(Navigation().PopOverlayAsync());
    // Popping World must undo both changes: the main camera runs again and the persistent canvas
    // gets it back.
    WayBack();
    EXPECT_TRUE(main->IsRunning());
    EXPECT_EQ(persistent->GetCamera(), main);
}

} // namespace
} // namespace Kwex::Tamber
