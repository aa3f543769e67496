/*
 * Plays animation presets on a scene object and the objects below it. The tree is walked once into
 * a list of records, from which the steps take their objects. SetupAnimationAsync leads the work:
 * it stops what ran under another Guid, finds the preset, sets the initial state and, with
 * AutoPlay, starts one sequence for each setup. KinomationPlayer files the sequences under the
 * owner, which is how playing, pausing and removal reach them.
 */
#include "framework/motion/Kinomator.h"

#include "engine/base/Checked.h"
#include "engine/base/Console.h"
#include "engine/host/Engine.h"
#include "engine/tasks/Tasks.h"
#include "framework/motion/KinomatorChildConfig.h"
#include "framework/motion/core/KinomationPlayer.h"
#include "framework/motion/core/ObjInfoAndComponents.h"

namespace Kwex::Tamber {

namespace {

void Collect(SceneObject& object, ObjectType type, std::vector<ObjInfoAndComponents>& records)
{
    // A parent is recorded before its children, so the main object is at the front of the list,
    // where SetupAnimationInitialState expects it.
    records.emplace_back(object, type);
    bool wantsFirstChild = type == ObjectType::Main;
    for (const Ref<SceneObject>& child : object.ChildrenInPlace()) {
        // Only a direct child of the main object can be the first child, and one whose config says
        // so is passed over. Of children A (ignored), B and C, B becomes FirstChild, and A and C
        // become CustomName.
        const auto config = wantsFirstChild ? child->Find<KinomatorChildConfig>() : nullptr;
        const bool isFirst = wantsFirstChild && !(config && config->IgnoredAsFirstChild);
        wantsFirstChild = wantsFirstChild && !isFirst;
        Collect(*child, isFirst ? ObjectType::FirstChild : ObjectType::CustomName, records);
    }
}

std::size_t CountObjects(const SceneObject& object)
{
    std::size_t count = 1;
    for (const Ref<SceneObject>& child : object.ChildrenInPlace())
        count += CountObjects(*child);
    return count;
}

} // namespace

void Kinomator::Describe(TypeBuilder<Kinomator>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Kinomator");
    type.Base<KinomatorBase>();
    type.Member("UseFirstChildAsMain", &Kinomator::UseFirstChildAsMain);
    type.Member("Set", &Kinomator::Set);
    type.Member("Presets", &Kinomator::Presets);
    type.Member("Targets", &Kinomator::DynamicAnimationExtraAttr);
}
LIST_TYPE(Kinomator);

Kinomator::Kinomator() = default;
Kinomator::~Kinomator() = default;

void Kinomator::OnStarted()
{
    GetChildren();
    // A setup asked for before the start has already set a state, which this one would overwrite.
    if (InitialStateSetOnce || !SetupInitialStateOnAwake)
        return;
    SetupAnimationAsync({.Preset = InitialStateKinomationPreset,
                            .AutoPlay = PlayOnStart,
                            .PlayingAnimationGuid = Guid::New(),
                            .CallStartCallback = false})
        .Forget();
}

void Kinomator::OnRemoved()
{
    // There may be no player any more, and then there is nothing to stop.
    if (KinomationPlayer* const player = Engine::Find<KinomationPlayer>())
        player->KillAllAnimationsFrom(Owner());
}

std::span<ObjInfoAndComponents> Kinomator::GetChildren()
{
    // Walked only while the list is empty, so a child added later gets no record here. Reserving
    // the full count keeps the list from reallocating as it fills.
    if (ObjInfoAndComponentsList.empty()) {
        ObjInfoAndComponentsList.reserve(CountObjects(Owner()));
        Collect(Owner(), ObjectType::Main, ObjInfoAndComponentsList);
    }
    return ObjInfoAndComponentsList;
}

const KinomationPresetSetup* Kinomator::FindPresetSetup(KinomationPreset preset) const
{
    // The component's own presets go before those of Set. Null means that neither has it, which
    // counts as a duration of 0 and plays nothing.
    if (const KinomationPresetSetup* const own = FindValue(Presets, preset))
        return own;
    return Set.Peek() ? Set->Find(preset) : nullptr;
}

float Kinomator::GetAnimDuration(KinomationPreset preset) const
{
    const KinomationPresetSetup* const presetSetup = FindPresetSetup(preset);
    return presetSetup ? presetSetup->GetDuration() : 0;
}

Task<> Kinomator::SetupAnimationAsync(PlayRequest play)
{
    CallbackOnStartByPreset(play);
    GetChildren();
    // The new Guid is stored and the former one compared with it. A request with the same Guid
    // leaves running animations alone, and any other stops them.
    if (std::exchange(PlayingAnimationGuid, play.PlayingAnimationGuid) != play.PlayingAnimationGuid)
        KinomationPlayer::Current().KillAllAnimationsFrom(Owner());
    if (const KinomationPresetSetup* const presetSetup = FindPresetSetup(play.Preset)) {
        Paused = true;
        SetupAnimationInitialState(*presetSetup);
        if (play.AutoPlay)
            co_await PlayAnimationByPresetAsync(*presetSetup, play.StartDelay);
    }
    // Reached without AutoPlay or a matching preset too, so whoever waits for the callback still
    // gets it.
    CallbackOnCompleteByPreset(play.Preset);
}

// Here and in playing, a step that fails is logged and the others go on: the rest of a modal still appears.
void Kinomator::SetupAnimationInitialState(const KinomationPresetSetup& presetSetup)
{
    InitialStateSetOnce = true;
    // Without setups no step would reset the transform, so the main object is reset here.
    if (presetSetup.KinomationSetupList.empty() && presetSetup.ResetTransformOnInit)
        ObjInfoAndComponentsList.front().ResetTransform();
    for (const KinomationSetup& setup : presetSetup.KinomationSetupList)
        Guard([&] { KinomationPlayer::SetupInitialState(StepOf(presetSetup, setup), presetSetup.ResetTransformOnInit); });
}

Task<> Kinomator::PlayAnimationByPresetAsync(const KinomationPresetSetup& presetSetup, float startDelay)
{
    KinomationPlayer& player = KinomationPlayer::Current();
    std::vector<Task<>> steps;
    // The sequences are all handed over at once, and each waits for the durations before it. A
    // start delay of 0.5 with durations 1, 2 and 1 gives delays of 0.5, 1.5 and 3.5.
    for (const KinomationSetup& setup : presetSetup.KinomationSetupList) {
        const int id = player.GetNewAnimationId();
        // Loop repeats each setup's own sequence, not the chain as a whole.
        player.CreateAnimationSequenceById(Owner(), id, true, presetSetup.Loop ? Tween::Endless : 1);
        // If this fails, the duration below is still added, so the later setups keep their times.
        Guard([&] { player.PlayKinomationSetup(id, StepOf(presetSetup, setup)); });
        steps.push_back(PlaySequence(id, startDelay));
        startDelay += setup.GetDuration();
    }
    return WhenAll(std::move(steps));
}

Task<> Kinomator::PlaySequence(int animId, float delay)
{
    co_await KinomationPlayer::Current().PlayAsync(animId, delay);
    // The component may have been destroyed during the wait, so it is checked before Owner() is
    // used.
    if (IsAlive())
        KinomationPlayer::Current().KillAnimationSequenceById(animId, Owner());
}

KinomStep Kinomator::StepOf(const KinomationPresetSetup& presetSetup, const KinomationSetup& setup)
{
    // With UseCustomValues the component's own targets replace those of the preset, for each of
    // its setups.
    const Ref<AnimationExtraAttr>& targets = UseCustomValues ? DynamicAnimationExtraAttr : presetSetup.DynamicAnimationExtraAttr;
    return {setup, targets, ObjInfoAndComponentsList, UseFirstChildAsMain};
}

void Kinomator::Play()
{
    KinomatorBase::Play();
    KinomationPlayer::Current().PlayAllAnimFromObj(Owner());
}

void Kinomator::Pause()
{
    KinomatorBase::Pause();
    KinomationPlayer::Current().PauseAllAnimFromObj(Owner());
}

void Kinomator::SetDynamicAnimationPositionProperties(bool useAnchorPos, bool useLocalPos)
{
    // Leaves UseCustomValues as it is, so StepOf takes these settings up only while that is set.
    OwnExtraAttr().UseAnchorPos = useAnchorPos;
    OwnExtraAttr().UseLocalPos = useLocalPos;
}

AnimationExtraAttr* Kinomator::TakeDynamicAnimation()
{
    // From now on StepOf uses the component's own targets. The caller fills them in through the
    // pointer, but the component keeps ownership.
    UseCustomValues = true;
    return &OwnExtraAttr();
}

AnimationExtraAttr& Kinomator::OwnExtraAttr()
{
    if (!DynamicAnimationExtraAttr)
        DynamicAnimationExtraAttr = MakeRef<AnimationExtraAttr>();
    return *DynamicAnimationExtraAttr;
}

} // namespace Kwex::Tamber
