/*
 * Checks animators, sequencers and modals, and the presets that code asks of them. Object rules
 * look at each object's own components and throw at the first fault; IsEndless and DrivenBy follow
 * one animator to those it plays. Presets named in code need two passes: while objects are
 * visited, PresetsInCode collects what each animator member lacks, and a closing rule then
 * compares that with the calls in the source files. The second pass records mistakes directly
 * instead of throwing.
 */
#include "tools/content/MotionRules.h"

#include "engine/base/Checked.h"
#include "engine/base/Text.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LayoutGroup.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/Kinomator.h"
#include "framework/motion/KinomatorHolder.h"
#include "framework/motion/KinomatorSequencer.h"
#include "framework/motion/core/KinomStep.h"
#include "framework/motion/data/Kinomation.h"
#include "tools/content/ContentChecker.h"

#include <fmt/format.h>

#include <regex>

namespace Orbis {

namespace {

using namespace Kwex::Tamber;

// Callers rely on this never returning: they use a pointer right after refusing null. The format
// string is checked against its arguments at compile time.
template <class... Arguments>
[[noreturn]] void Refuse(fmt::format_string<Arguments...> text, Arguments&&... arguments)
{
    throw InvalidOperationError(fmt::format(text, std::forward<Arguments>(arguments)...));
}

/// The animators that a sequencer or holder would play for a preset, each with the preset that it gets.
std::vector<std::pair<ObjectRef<KinomatorBase>, KinomationPreset>> DrivenBy(
    const KinomatorBase& animator, KinomationPreset preset)
{
    // Stays empty for a plain Kinomator and for a sequencer without the preset. An entry's
    // animator can be null, so callers must test it.
    std::vector<std::pair<ObjectRef<KinomatorBase>, KinomationPreset>> driven;
    if (const auto* const sequencer = dynamic_cast<const KinomatorSequencer*>(&animator);
        sequencer && sequencer->HasPreset(preset)) {
        // A step without a preset of its own passes on the one asked for: played for Intro, a step
        // that names Outro gets Outro, and one that names none gets Intro.
        for (const auto& step : LookUp(sequencer->Sequences, preset))
            driven.emplace_back(step.Animator, step.Preset.value_or(preset));
    } else if (const auto* const holder = dynamic_cast<const KinomatorHolder*>(&animator); holder && holder->AutoFindOnPlay) {
        for (const Ref<SceneObject>& child : holder->Owner().ChildrenInPlace())
            driven.emplace_back(child->Find<KinomatorBase>(), preset);
    } else if (holder) {
        for (const ObjectRef<KinomatorBase>& listed : holder->KinomatorList)
            driven.emplace_back(listed, preset);
    }
    return driven;
}

// One looping part makes the whole endless, because the animator that drives it would wait for
// that part. Parts that are null, and plain animators without the preset, count as ending.
bool IsEndless(const KinomatorBase& animator, KinomationPreset preset, int depth = 0)
{
    constexpr int DeepestNesting = 32;
    // Depth starts at 0, so 32 levels of nesting pass and the 33rd is refused. Without the limit,
    // two sequencers that play each other would recurse until the stack ran out.
    if (depth > DeepestNesting)
        Refuse("animators play one another in a circle for {}", NameOf(preset));
    if (const auto* const plain = dynamic_cast<const Kinomator*>(&animator))
        return plain->HasPreset(preset) && plain->FindPresetSetup(preset)->Loop;
    const auto driven = DrivenBy(animator, preset);
    return FindFirst(driven, [&](const auto& part) { return part.first && IsEndless(*part.first, part.second, depth + 1); });
}

void CheckSequences(SceneObject& object)
{
    for (const auto& sequencer : object.FindAll<KinomatorSequencer>())
        for (const auto& [preset, steps] : sequencer->Sequences) {
            // The answer is dropped because a sequence may loop; only a modal may not.
            IsEndless(*sequencer, preset); // refuses a circle
            for (const auto& [animator, asked] : DrivenBy(*sequencer, preset)) {
                if (!animator)
                    Refuse("a step of {} names no animator other than its own sequencer", NameOf(preset));
                // Asks for the step's own preset where it has one, not for the preset of the
                // sequence.
                if (!animator->HasPreset(asked))
                    Refuse("{} plays {} on \"{}\", which lacks it", NameOf(preset), NameOf(asked), animator->OwnerName());
            }
        }
}

// A child of a LayoutGroup is placed by it unless its LayoutElement opts out; a child without a
// LayoutElement is placed too.
bool IsPlacedByGroup(const ObjInfoAndComponents& object)
{
    const SceneObject* const parent = object.Transform->Parent();
    return parent && parent->Find<LayoutGroup>() && !(object.LayoutElement && object.LayoutElement->IgnoresLayout());
}

void CheckTimelines(const KinomStep& step, const ObjectAnimationData& data, const std::string& preset)
{
    const ObjInfoAndComponents* const object = step.FindObject(data);
    if (!object)
        Refuse("{} animates \"{}\", which isn't below the animator", preset,
            data.ObjectName.empty() ? NameOf(data.ObjectType) : data.ObjectName);
    for (const TimelineData& timeline : data.TimelineDataList) {
        // The group and the timeline would both set the same position. A setup with IgnorePosition
        // leaves it alone, so it is allowed.
        if (IsPosition(timeline.DataType) && !step.Setup.KinomationAttrs.IgnorePosition && IsPlacedByGroup(*object))
            Refuse("{} moves \"{}\", which a layout group places: take motion/Card.json, or animate a child", preset,
                object->ObjName);
        // One graphic can fade by itself, but an icon with a label below it makes two and needs
        // the group. Inactive graphics count as well, since they may be shown later.
        if (timeline.DataType == DataType::Fade && !object->CanvasGroup
            && object->Transform->FindAllBelow<Graphic>(Inactive::Include).size() > 1)
            Refuse("{} would fade only a part of \"{}\": give it a CanvasGroup", preset, object->ObjName);
    }
}

void CheckStep(const KinomationSetup& setup, std::string_view preset)
{
    for (const Listener& listener : setup.OrbisEvent)
        listener.Check();
    // Written as a negation so that NaN is refused along with zero and negative numbers.
    if (!(setup.KinomationAttrs.TimeScale > 0))
        Refuse("the TimeScale of {} must be above 0", preset);
    // A missing changer counts as having no layouts, so every index is then refused.
    const std::size_t layouts = setup.DsLayoutChanger ? setup.DsLayoutChanger->GetLayoutNameList().size() : 0;
    // The cast turns a negative index into a huge one, so a single comparison covers both ends:
    // with 3 layouts, 0 to 2 pass, while 3 and -1 are refused.
    if (setup.AnimationSetupType == AnimationSetupType::DsLayoutChanger && std::size_t(setup.LayoutIndex) >= layouts)
        Refuse("{} leads to layout {} of a changer that has {}", preset, setup.LayoutIndex, layouts);
}

void CheckPresets(SceneObject& object)
{
    for (const auto& animator : object.FindAll<Kinomator>())
        for (const auto& [name, number] : TypeOf<KinomationPreset>().Names) {
            const KinomationPresetSetup* const preset = animator->FindPresetSetup(static_cast<KinomationPreset>(number));
            // A preset that the animator lacks gives an empty span here; whether anyone asks for
            // it is for the other rules to tell.
            for (const KinomationSetup& setup : preset ? preset->KinomationSetupList : std::span<const KinomationSetup>()) {
                CheckStep(setup, name);
                // Only timeline animations name objects to look up. Other kinds, and setups
                // without an animation, end with CheckStep.
                if (const auto animation = setup.Kinomation.Get().As<TimelineKinomation>())
                    for (const ObjectAnimationData& data : animation->ObjectAnimationDataList)
                        CheckTimelines(
                            {setup, nullptr, animator->GetChildren(), animator->UseFirstChildAsMain}, data, std::string(name));
            }
        }
}

/// Calls back for each member of the object's components that is meant for an animator, which is null where none is named.
template <class Visit>
void ForEachAnimatorMember(SceneObject& object, Visit visit)
{
    // Members are found through the type descriptions, so a new component class with an animator
    // member is covered without a change here. The cast to void* gives the start of the most
    // derived object, which may differ from the address of its Component part.
    for (const Ref<Component>& component : object.Components())
        for (const TypeMember& member : component->Description().Members)
            if (const Type& type = member.ValueType();
                type.Kind == TypeKind::Reference && type.Element().Is(TypeOf<KinomatorBase>()))
                visit(*component, member,
                    dynamic_cast<const KinomatorBase*>(type.GetTarget(member.In(dynamic_cast<void*>(component.Get())))));
}

/// A modal keeps all input blocked until its `Intro` or `Outro` has ended.
void CheckModal(SceneObject& object)
{
    ForEachAnimatorMember(object, [](const Component&, const TypeMember& member, const KinomatorBase* animator) {
        if (member.Name != "KinomatorSequencerModal")
            return;
        for (const KinomationPreset preset : {KinomationPreset::Intro, KinomationPreset::Outro}) {
            // Tests for null first, as IsEndless below takes a reference. Components without a
            // member of this name are passed over.
            if (!animator || !animator->HasPreset(preset))
                Refuse("a modal needs a KinomatorSequencerModal with an {}", NameOf(preset));
            if (IsEndless(*animator, preset))
                Refuse("the {} of a modal must end, but a part of it loops", NameOf(preset));
        }
    });
}

/// Holds `Member->PlayAnimation(KinomationPreset::Name` in the source file of a class against the animators that the
/// content puts into that member.
class PresetsInCode {
public:
    // Runs for every object before Check reads the result. A key is made for each class in Bases,
    // because the call may stand in the source file of a base class. A member without an animator
    // adds nothing.
    void Note(SceneObject& object)
    {
        ForEachAnimatorMember(object, [&](const Component& component, const TypeMember& member, const KinomatorBase* animator) {
            for (const auto& [preset, number] : TypeOf<KinomationPreset>().Names)
                if (animator && !animator->HasPreset(static_cast<KinomationPreset>(number)))
                    for (const TypeBase& base : component.Description().Bases)
                        Lacking[fmt::format("{} {} {}", base.Base->ShortName(), member.Name, preset)].insert(
                            animator->Owner().Path());
        });
    }

    void Check(ContentChecker& checker) const
    {
        // Up to the end of the first argument, which may choose between presets.
        const std::string call = R"((\w+->Play(?:Animation|AnimationAsync|AndWait)\([^,;]*))";
        // One call can name several presets: in Motion->PlayAnimation(open ?
        // KinomationPreset::Intro : KinomationPreset::Outro) both Intro and Outro are checked,
        // each against the member Motion.
        const std::regex named(R"(KinomationPreset::(\w+))");
        checker.ForEachInCode("KinomationPreset::", call, [&](const std::string& found, const std::string& place) {
            for (std::sregex_iterator match(found.begin(), found.end(), named); match != std::sregex_iterator(); ++match)
                CheckCall(checker, found.substr(0, found.find("->")), (*match)[1], place);
        });
    }

private:
    void CheckCall(ContentChecker& checker, const std::string& member, const std::string& preset, const std::string& place) const
    {
        // Cuts the text after the last colon and takes the file's stem, so "game/Card.cpp:12"
        // gives "Card". A call is matched only if the file is named after the class that Note
        // recorded.
        const std::string owner = std::filesystem::path(place.substr(0, place.rfind(':'))).stem().string();
        // No entry means that no animator seen in this member lacks the preset. Mistakes are
        // inserted rather than thrown, so one call can report every animator that fails it.
        if (const auto* const animators = FindValue(Lacking, fmt::format("{} {} {}", owner, member, preset)))
            for (const std::string& path : *animators)
                checker.Mistakes.insert(
                    fmt::format("{}: plays {} on {}, but the animator at \"{}\" lacks it", place, preset, member, path));
    }

    std::map<std::string, std::set<std::string>> Lacking; // by class, member and preset
};

} // namespace

void AddMotionRules(ContentChecker& checker)
{
    // A key in motion/moves/ also starts with motion/, so the narrower row goes first.
    checker.Kinds.push_back({"motion/moves/", ".json", &TypeOf<KinomationBase>});
    checker.Kinds.push_back({"motion/", ".json", &TypeOf<KinomationPresetSet>});
    // The two lambdas outlive this function and must work on the same collected data, so they
    // share its ownership.
    const auto presets = std::make_shared<PresetsInCode>();
    checker.ObjectRules.insert(checker.ObjectRules.end(),
        {&CheckPresets, &CheckSequences, &CheckModal, [presets](SceneObject& object) { presets->Note(object); }});
    checker.ClosingRules.push_back([presets](ContentChecker& done) { presets->Check(done); });
}

} // namespace Orbis
