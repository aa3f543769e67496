/*
 * Keeps a list of voices ordered by priority and feeds the foremost to a sound device. Start
 * inserts a voice; then, in each Effects phase, Run looks after the device, moves the voices on
 * and feeds those that are heard. A voice is the sound's place in time, and its channel merely the
 * link to the device: voices advance without a channel, so a sound lasts as long unheard, and can
 * be joined midway once there is room or a device.
 */
#include "engine/sound/Audio.h"

#include "engine/assets/Assets.h"
#include "engine/base/Console.h"
#include "engine/base/TypeBuilder.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/SoundChannel.h"
#include "engine/sound/SoundDevice.h"

#include <fmt/format.h>

#include <algorithm>
#include <span>

namespace Orbis {

namespace {

constexpr double ShortestWaitForDevice = 1;
constexpr double LongestWaitForDevice = 8;

/// Also makes a number of what is none.
float Limit(float value, float lowest, float highest)
{
    // NaN fails the comparison and so becomes the lowest value, where std::clamp would let it
    // through.
    return value > lowest ? std::min(value, highest) : lowest;
}

float PitchOf(const AudioSource& source)
{
    // A pitch of 0 or less becomes 0.01, so a voice moves forward whatever its source says.
    return Limit(source.Pitch, 0.01f, 8);
}

} // namespace

Audio::Audio()
{
    Guard([this] { ReadAuthored(Assets::Current().Open("sound/mixer.json").Text(), TypeOf<AudioMixer>(), &Groups); });
}

Audio::~Audio() = default;

void Audio::UseDefaultDevice()
{
    UseDevice(&SoundDevice::OpenDefault);
}

void Audio::UseDevice(DeviceSource source)
{
    // Forgets an opening still under way, so that its result isn't taken for a device of the new
    // source.
    Opening = {};
    CloseDevice();
    OpenDevice = std::move(source);
    // With both at zero, the next KeepDevice tries at once and counts it as a first try, which may
    // warn again.
    NextTry = {};
    SecondsBetweenTries = 0;
}

void Audio::Run(FramePhase phase)
{
    if (phase != FramePhase::Effects)
        return;
    KeepDevice();
    // Before the feeding, because it drops voices whose source is gone; Feed and the gains follow
    // Source without asking.
    AdvanceVoices(Clock::Current().RealFrameSeconds());
    // Voices pushed beyond the limit give up their channel but keep their position; Feed makes a
    // new channel from there if they move up again.
    for (std::size_t index = MostHeard; index < Voices.size(); ++index)
        Voices[index].Channel.reset();
    if (Device)
        for (Voice& voice : std::span(Voices).first(CountHeard()))
            Feed(voice);
}

void Audio::Stop()
{
    Voices.clear();
    UseDevice(nullptr);
}

void Audio::Count(Census& census)
{
    census["sounds"] = Voices.size();
}

void Audio::Start(AudioSource& source, Ref<AudioClip> clip, bool isOneShot, float volume)
{
    // Only reported; the sound starts all the same.
    if (!source.Group.empty() && !Groups.HasGroup(source.Group))
        Console::Error(fmt::format(
            "\"{}\" plays through the group \"{}\", which sound/mixer.json lacks.", source.OwnerName(), source.Group));
    // A source's clip replaces the one it was playing, whereas one-shots may overlap.
    if (!isOneShot)
        std::erase_if(Voices, [&](const Voice& voice) { return voice.IsClipOf(source); });

    // Lower numbers come first, and the newest first among equals: a new 50 among 10, 50, 50, 90
    // goes in right after the 10. The order decides who is heard when there are too many.
    const auto place = std::ranges::find_if(
        Voices, [&](const Voice& voice) { return voice.Source && voice.Source->Priority >= source.Priority; });
    Voices.insert(place, {source, std::move(clip), isOneShot, volume, Clock::Current().Frame()});
}

void Audio::Silence(const AudioSource& source)
{
    std::erase_if(Voices, [&](const Voice& voice) { return !voice.Source || voice.IsOf(source); });
}

bool Audio::IsPlaying(const AudioSource& source) const
{
    // A voice that has ended may stay in the list while its channel drains, but no longer counts
    // as playing.
    return std::ranges::any_of(Voices, [&](const Voice& voice) { return voice.IsOf(source) && !voice.HasEnded; });
}

float Audio::TimeOf(const AudioSource& source) const
{
    const auto voice = std::ranges::find_if(Voices, [&](const Voice& one) { return one.IsClipOf(source) && !one.HasEnded; });
    return voice == Voices.end() ? 0 : static_cast<float>(voice->Position);
}

void Audio::KeepDevice()
{
    if (Device && !Device->IsConnected()) {
        Console::Warning("The sound device was lost.");
        CloseDevice();
    }
    const TimeSpan now = Clock::Current().RealTime();
    if (Device || !OpenDevice || now < NextTry)
        return;

    if (!Opening.valid())
        Opening = OpenDevice();
    // Asks without waiting, so a slow device never holds up a frame; the same future is asked
    // again in the next one.
    if (Opening.wait_for(std::chrono::seconds(0)) == std::future_status::timeout)
        return;

    // Has to be read before the interval is changed below. It limits the warning to the first
    // failure.
    const bool isFirstTry = SecondsBetweenTries == 0;
    Device = Opening.get();
    if (Device && !Device->IsConnected())
        CloseDevice();
    if (!Device && isFirstTry)
        Console::Warning("There is no sound device; the game goes on in silence until one is there.");
    // Failures wait 1, 4, then 8 seconds, as 4 * 0 is raised to 1 and 16 cut to 8. A success sets
    // 1, so a device lost later is soon looked for again.
    SecondsBetweenTries = std::clamp(Device ? 0 : 4 * SecondsBetweenTries, ShortestWaitForDevice, LongestWaitForDevice);
    NextTry = now + TimeSpan::FromSeconds(SecondsBetweenTries);
}

void Audio::CloseDevice()
{
    // Channels were made on this device and must go before it. The voices stay, to get new
    // channels on the next one.
    for (Voice& voice : Voices)
        voice.Channel.reset();
    if (Device)
        SoundDevice::Close(std::move(Device));
}

void Audio::AdvanceVoices(double seconds)
{
    for (Voice& voice : Voices) {
        if (!voice.Source || voice.HasEnded)
            continue;
        // A sound starts in this phase; the time before it was asked for is not its own.
        if (std::exchange(voice.HasBegun, true))
            voice.Position += seconds * PitchOf(*voice.Source);
        voice.HasLooped |= voice.Loops();
        // The remainder copes with a frame that spans several rounds: 4.5 seconds into a clip of 2
        // becomes 0.5.
        if (voice.Loops())
            voice.Position = std::fmod(voice.Position, voice.Clip->Seconds());
        voice.HasEnded = voice.Position >= voice.Clip->Seconds();
    }
    // An ended voice stays until its channel has drained, so that its last samples aren't cut off.
    // One without a channel, or one that has looped, isn't waited for.
    std::erase_if(Voices, [](const Voice& voice) {
        return !voice.Source || (voice.HasEnded && (!voice.Channel || voice.HasLooped || voice.Channel->IsDrained()));
    });
}

void Audio::Feed(Voice& voice)
{
    try {
        if (!voice.Channel)
            voice.Channel = std::make_unique<SoundChannel>(*Device, voice.Clip, voice.Position);
        voice.Channel->Feed(GainAmongCopies(voice), PitchOf(*voice.Source), voice.Loops());
    } catch (const DataError& error) {
        // A clip that can't be read is given up: ended and without a channel, its voice is removed
        // by the next AdvanceVoices, so the error isn't repeated every frame.
        Console::Error(error.what());
        voice.Channel.reset();
        voice.HasEnded = true;
    }
}

/// Squared, as an even fall sounds like a sudden end.
float Audio::NearnessOf(const AudioSource& source) const
{
    // Distance counts only if the range is a real one and the listener added last still exists;
    // otherwise the sound is at its full strength.
    if (source.SilentFrom <= source.FullWithin || Listeners.empty() || !Listeners.back())
        return 1;
    const float distance = glm::distance(Listeners.back()->Position(), source.Owner().Position());
    // Full within 2 and silent from 10, a source at distance 6 has a nearness of 0.5 and a gain of
    // 0.25.
    const float nearness = InverseLerp(source.SilentFrom, source.FullWithin, distance);
    return nearness * nearness;
}

float Audio::GainOf(const Voice& voice) const
{
    const AudioSource& source = *voice.Source;
    // Muting touches only the gain. The voice moves on, so after unmuting it is heard at a later
    // place.
    if (Mute || source.Mute || Engine::Current().IsPaused())
        return 0;
    // The source's volume is limited before the voice's own is applied: 3 and 0.5 give 0.5, not 1.
    return Limit(Limit(source.Volume, 0, 1) * voice.Volume, 0, 1) * NearnessOf(source) * Groups.GainOf(source.Group);
}

/// Where ten cheer in one frame, their samples would add up to a blast: together, copies are as loud as the loudest of them. Those
/// at another pitch soon run apart, and sound like any other two things.
float Audio::GainAmongCopies(const Voice& voice) const
{
    const auto isCopy = [&, pitch = PitchOf(*voice.Source)](const Voice& other) {
        return other.Clip == voice.Clip && other.FirstFrame == voice.FirstFrame && PitchOf(*other.Source) == pitch;
    };
    float loudest = 0, sum = 0;
    for (const Voice& other : std::span(Voices).first(CountHeard()))
        if (isCopy(other)) {
            const float gain = GainOf(other);
            loudest = std::max(loudest, gain);
            sum += gain;
        }
    // Gains of 0.8, 0.4 and 0.4 add up to 1.6 and are halved, so together they make 0.8, the
    // loudest. A voice counts among its own copies, so alone it keeps its gain; a sum of 0 must
    // not be divided by.
    return sum > 0 ? GainOf(voice) * loudest / sum : 0;
}

} // namespace Orbis
