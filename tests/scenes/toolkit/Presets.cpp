/*
 * Lays out a card for each motion preset, plays them on request and checks how each one ends.
 * Every exhibit is added on creation and addressed by its index from then on; a tap runs its
 * routine, which prepares, plays and, where a preset needs undoing, plays another after a look.
 * The play runs all of them twice, waits for those that can end, and then checks single cards by
 * touch and gamepad.
 */
#include "engine/assets/Templates.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Rectangle.h"
#include "engine/canvas/RectangleMask.h"
#include "engine/input/Hand.h"
#include "engine/tasks/Tasks.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "framework/motion/Kinomator.h"
#include "framework/motion/KinomatorHolder.h"
#include "framework/motion/core/ObjInfoAndComponents.h"
#include "tests/scenes/Steps.h"
#include "tests/scenes/gallery/CardGrid.h"

#include <algorithm>

namespace Kwex::Tamber {
namespace {

using enum KinomationPreset;

// Counted from the start of a preset, not from its end. In a full round ExpectRest looks only once
// everything has ended, so the presets that do not loop must all be done within this time, or
// those that leave would be on their way back already.
constexpr double LookSeconds = 1.2;

class PresetsSteps final : public Steps {
public:
    static void Describe(TypeBuilder<PresetsSteps>& type)
    {
        type.Name("Tests.PresetsSteps");
        type.Base<Steps>();
    }

private:
    /// Plays one preset when its card is chosen, and after a look another where that one has to be undone.
    struct Exhibit {
        ObjectRef<KinomatorBase> Animator;
        KinomationPreset Shown;
        // Empty where a preset needs no undoing.
        std::optional<KinomationPreset> Back;
        // Set for presets that go on without end; waiting for those would never finish.
        bool Loops = false;
        // Run before each play, not just the first, to put back what the last play has moved or
        // used up.
        std::function<void()> Prepare;
        // Done from the start, so an exhibit that has not been played doesn't count as playing.
        Task<> Played = CompletedTask();
        RoutineHandle Showing;
    };

    // The order and captions are relied on below: SightOf finds cards by names such as "Outro",
    // and the gamepad has to find "Intro" to the left of "IntroPositive".
    void OnCreated() override
    {
        for (const KinomationPreset preset : {Intro, IntroPositive, IntroNegative})
            AddWare(NameOf(preset), "Card", preset);
        for (const KinomationPreset preset : {Outro, OutroPositive, OutroNegative, Collect})
            AddWare(NameOf(preset), "Card", preset).Back = Intro;
        for (const KinomationPreset preset : {Action, ActionPositive, ActionNegative, Equip, Attention})
            AddWare(NameOf(preset), "Card", preset);
        for (const KinomationPreset preset : {Idle, IdlePositive, IdleNegative, Loading, Waiting})
            AddWare(NameOf(preset), "Card", preset).Loops = true;
        Add("Button, Idle", "Button", Idle).Loops = true;
        for (const char* set : {"Panel", "Screen", "FromTop", "FromRight", "Fade"})
            AddWare(set, set, Intro);
        AddWare("Panel, no", "Panel", ActionNegative);
        AddFlight();
        AddCounter();
        Exhibit& screen = Add("Sequencer", "Sequence", Intro);
        screen.Prepare = [holder = screen.Animator->Owner().FindBelow<KinomatorHolder>()] { holder->PrepareAnimation(); };
        Add("Layout", "Chosen", Equip).Back = Action;

        At<Button>("Page/Canvas/All").Clicked.Subscribe(*this, &PresetsSteps::ShowAll);
    }

    // The reference given back holds only until the next card is added, as the vector may then
    // move its exhibits. Callers finish with it before that, and handlers take the index instead.
    Exhibit& Add(std::string caption, const std::string& name, KinomationPreset shown)
    {
        SceneObject& stage = At<CardGrid>("Page/Canvas/Cards").AddCard(std::move(caption));
        const size_t index = Exhibits.size();
        stage.Parent()->FindOrAdd<RectangleMask>();
        stage.Parent()->FindOrAdd<Button>().Clicked.Subscribe(*this, [this, index] { Show(index); });
        Exhibit& exhibit = Exhibits.emplace_back();
        exhibit.Animator = Instantiate("templates/presets/" + name + ".json", &stage).FindBelow<KinomatorBase>();
        exhibit.Shown = shown;
        return exhibit;
    }

    // All of these share the "Ware" template and differ in the motion set they load: "Panel" gives
    // "motion/Panel.json".
    Exhibit& AddWare(std::string caption, const std::string& set, KinomationPreset shown)
    {
        Exhibit& exhibit = Add(std::move(caption), "Ware", shown);
        exhibit.Animator.As<Kinomator>()->Set = AssetRef<KinomationPresetSet>("motion/" + set + ".json");
        return exhibit;
    }

    // Flight is the object around the animator and holds the icon with both its ends. Before each
    // play the animator's second child goes back to its own place and the ends are looked up
    // again, so a second round starts afresh.
    void AddFlight()
    {
        Exhibit& exhibit = Add("GoToTarget", "Flight", GoToTarget);
        Flight = exhibit.Animator->Owner().Parent();
        exhibit.Prepare = [this, icon = exhibit.Animator.As<Kinomator>()] {
            icon->GetChildren()[1].ResetTransform();
            icon->SetDynamicAnimation(Flight->FindAt("From"), Flight->FindAt("To"));
        };
    }

    void AddCounter()
    {
        Exhibit& exhibit = Add("Counter", "Counter", Action);
        Counter = exhibit.Animator->Owner().Find<Label>();
        exhibit.Prepare = [this, animator = exhibit.Animator] {
            // The end value, 50, is what Play expects to read on the label.
            animator->SetDynamicAnimation(0, 50, [this](int value) { Counter->SetText(std::to_string(value)); });
        };
    }

    void ShowAll()
    {
        for (size_t index = 0; index < Exhibits.size(); ++index)
            Show(index);
    }

    // Stops the card's earlier routine first. Otherwise a card tapped again after 1 second would
    // have its new play cut into 0.2 seconds later by the undoing that still waits from the old
    // one.
    void Show(size_t index)
    {
        Exhibits[index].Showing.Stop();
        Exhibits[index].Showing = StartRoutine(PlayAndUndo(index));
    }

    Routine PlayAndUndo(size_t index)
    {
        // May be held across the wait, since no exhibits are added after OnCreated.
        Exhibit& exhibit = Exhibits[index];
        if (exhibit.Prepare)
            exhibit.Prepare();
        // Kept, not awaited: the look runs beside the play, and IsAnyPlaying asks this task
        // whether it is done.
        exhibit.Played = exhibit.Animator->PlayAndWait(exhibit.Shown);
        if (!exhibit.Back)
            co_return;
        co_await Seconds(LookSeconds);
        exhibit.Animator->PlayAnimation(*exhibit.Back);
    }

    bool IsAnyPlaying() const
    {
        return std::ranges::any_of(Exhibits, [](const Exhibit& exhibit) { return !exhibit.Loops && !exhibit.Played.IsDone(); });
    }

    // Opacity times width: 0 whether the ware has faded out or shrunk away, and 1 when it is fully
    // there at its usual size.
    float SightOf(const std::string& card) const
    {
        const SceneObject& ware = At("Page/Canvas/Cards/" + card + "/Stage/Ware");
        return ware.Find<CanvasGroup>()->Alpha() * ware.LocalScale().x;
    }

    // Says nothing of loops, of animators of another kind, or of those whose first child has no
    // canvas group. A preset undone by Intro must have left nothing visible; the others must be
    // back exactly at their original values, not just near them.
    void ExpectRest(const Exhibit& exhibit) const
    {
        const ObjectRef<Kinomator> animator = exhibit.Animator.As<Kinomator>();
        if (exhibit.Loops || !animator || !animator->GetChildren().front().CanvasGroup)
            return;
        const ObjInfoAndComponents& ware = animator->GetChildren().front();
        const SceneObject& object = *ware.Transform;
        const float alpha = ware.CanvasGroup->Alpha();
        if (exhibit.Back == Intro)
            return Expect(alpha * object.LocalScale().x == 0, NameOf(exhibit.Shown) + " leaves nothing to see");
        const bool isAtRest = object.LocalScale() == ware.OriginalScale && object.LocalAnglesAsSet() == ware.OriginalRotation
            && Rectangle::Of(object)->AnchoredPosition() == Vector2(ware.OriginalAnchoredPosition);
        Expect(isAtRest && alpha == 1 && ware.CanvasGroup->BlocksRaycasts(), NameOf(exhibit.Shown) + " ends at rest");
    }

    Task<> StandStill() override
    {
        co_await NextFrame(); // the flight's ends have their places by then
        co_await NextFrame();
        ShowAll();
    }

    Task<> Play() override
    {
        for (const char* round : {"every preset", "and again, from where they were left"}) {
            co_await Step(round);
            co_await Hand::Tap(At("Page/Canvas/All"));
            // Without this, a tap that started nothing would let the next wait pass at once and
            // the checks read the state from before.
            Expect(IsAnyPlaying(), "a round begins");
            co_await WaitUntil([this] { return !IsAnyPlaying(); }, "the round ends");
            for (const Exhibit& exhibit : Exhibits)
                ExpectRest(exhibit);
            Expect(Counter->Text() == "50", "the counter has counted");
            Expect(glm::distance(Flight->At("Icon").Position(), Flight->At("To").Position()) < 1e-3f, "the coin has arrived");
            // The undoing is no part of IsAnyPlaying, so it gets a wait of its own before the next
            // round begins.
            co_await WaitUntil([this] { return SightOf("Outro") == 1; }, "what left is back");
        }

        co_await Step("a tap plays one card, the gamepad its neighbour");
        co_await Hand::Tap(At("Page/Canvas/Cards/IntroPositive"));
        // Checked right after the tap, while the arrival still runs; the neighbour at 1 shows that
        // the tap reached one card only.
        Expect(SightOf("IntroPositive") < 1 && SightOf("Intro") == 1, "only the tapped ware arrives anew");
        co_await Hand::Push(Control::PadLeft);
        co_await Hand::Push(Control::South);
        Expect(SightOf("Intro") < 1, "the ware to its left arrives anew");
    }

    std::vector<Exhibit> Exhibits;
    ObjectRef<SceneObject> Flight;
    ObjectRef<Label> Counter;
    RoutineHandle Rounds;
};

LIST_TYPE(PresetsSteps);

} // namespace
} // namespace Kwex::Tamber
