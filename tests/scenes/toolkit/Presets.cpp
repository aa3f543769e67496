#include "engine/assets/Templates.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Rectangle.h"
#include "engine/canvas/RectangleMask.h"
#include "engine/tasks/Tasks.h"
#include "engine/text/Label.h"
#include "framework/motion/Kinomator.h"
#include "framework/motion/KinomatorHolder.h"
#include "framework/motion/core/ObjInfoAndComponents.h"
#include "tests/scenes/Steps.h"
#include "tests/scenes/gallery/CardGrid.h"

namespace Kwex::Tamber {
namespace {

using enum KinomationPreset;

constexpr double LookSeconds = 1.2;
constexpr double PauseSeconds = 0.6;

class PresetsSteps final : public Steps {
public:
    static void Describe(TypeBuilder<PresetsSteps>& type)
    {
        type.Name("Tests.PresetsSteps");
        type.Base<Steps>();
    }

private:
    /// Plays one preset, and after a look another that undoes it.
    struct Exhibit {
        ObjectRef<KinomatorBase> Animator;
        KinomationPreset Shown;
        std::optional<KinomationPreset> Back;
    };

    void OnCreated() override
    {
        for (const KinomationPreset preset : {Intro, IntroPositive, IntroNegative})
            AddWare(NameOf(preset), "Card", preset, Outro);
        for (const KinomationPreset preset : {Outro, OutroPositive, OutroNegative, Collect})
            AddWare(NameOf(preset), "Card", preset, Intro);
        for (const KinomationPreset preset : {Action, ActionPositive, ActionNegative, Equip, Attention})
            AddWare(NameOf(preset), "Card", preset);
        for (const KinomationPreset preset : {Idle, IdlePositive, IdleNegative, Loading, Waiting})
            AnimatorOn(Add(NameOf(preset), "Ware")).PlayAnimation(preset);
        AnimatorOn(Add("Button, Idle", "Button")).PlayAnimation(Idle);
        for (const char* set : {"Panel", "Screen", "FromTop", "FromRight", "Fade"})
            AddWare(set, set, Intro, Outro);
        AddWare("Panel, no", "Panel", ActionNegative);

        Flight = Add("GoToTarget", "Flight");
        Counter = Add("Counter", "Counter").Find<Label>();
        Screen = Add("Sequencer", "Sequence");
        Exhibits.push_back({AnimatorOn(*Flight->At("Icon")), GoToTarget, Outro});
        Exhibits.push_back({AnimatorOn(Counter->Owner()), Action, {}});
        Exhibits.push_back({AnimatorOn(*Screen), Intro, Outro});
        Exhibits.push_back({AnimatorOn(Add("Layout", "Chosen")), Equip, Action});
        StartRoutine(PlayRounds());
    }

    static KinomatorBase& AnimatorOn(const SceneObject& object) { return *object.Find<KinomatorBase>(); }

    SceneObject& Add(std::string caption, const std::string& exhibit)
    {
        SceneObject& stage = At<CardGrid>("Page/Canvas/Cards").AddCard(std::move(caption));
        stage.Parent()->FindOrAdd<RectangleMask>();
        return Instantiate("templates/presets/" + exhibit + ".json", &stage);
    }

    void AddWare(std::string caption, const std::string& set, KinomationPreset shown, std::optional<KinomationPreset> back = {})
    {
        Kinomator& animator = *Add(std::move(caption), "Ware").Find<Kinomator>();
        animator.Set = AssetRef<KinomationPresetSet>("motion/" + set + ".json");
        Exhibits.push_back({animator, shown, back});
    }

    Routine PlayRounds()
    {
        co_await NextFrame(); // the flight's ends have their places by then
        co_await NextFrame();
        while (true) {
            Kinomator& icon = *Flight->At("Icon")->Find<Kinomator>();
            icon.GetChildren()[1].ResetTransform();
            icon.SetDynamicAnimation(Flight->At("From"), Flight->At("To"));
            AnimatorOn(Counter->Owner()).SetDynamicAnimation(0, 50, [this](int value) {
                Counter->SetText(std::to_string(value));
            });
            Screen->FindBelow<KinomatorHolder>()->PrepareAnimation();

            std::vector<Task<>> plays;
            for (const Exhibit& exhibit : Exhibits)
                plays.push_back(exhibit.Animator->PlayAndWait(exhibit.Shown));
            Shown = WhenAll(std::move(plays));
            co_await Seconds(LookSeconds);
            for (const Exhibit& exhibit : Exhibits)
                if (exhibit.Back)
                    exhibit.Animator->PlayAnimation(*exhibit.Back);
            co_await Seconds(PauseSeconds);
        }
    }

    void ExpectRest(const Exhibit& exhibit) const
    {
        const ObjectRef<Kinomator> animator = exhibit.Animator.As<Kinomator>();
        if (!animator || !animator->GetChildren().front().CanvasGroup)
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

    Task<> Play() override
    {
        for (const char* round : {"every preset", "and again, from where they were left"}) {
            co_await Step(round);
            co_await WaitUntil([this] { return !Shown.IsDone(); }, "a round begins");
            co_await Task<>(Shown);
            for (const Exhibit& exhibit : Exhibits)
                ExpectRest(exhibit);
            Expect(Counter->Text() == "50", "the counter has counted");
            Expect(glm::distance(Flight->At("Icon")->Position(), Flight->At("To")->Position()) < 1e-3f, "the coin has arrived");
        }
    }

    std::vector<Exhibit> Exhibits;
    ObjectRef<SceneObject> Flight;
    ObjectRef<SceneObject> Screen;
    ObjectRef<Label> Counter;
    Task<> Shown = CompletedTask();
};

RUNNABLE_SCENE_TYPES(PresetsSteps);

} // namespace
} // namespace Kwex::Tamber
