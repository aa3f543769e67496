/*
 * Lets the engine play into memory and compares the samples with the same clip decoded directly.
 * PlugIn hands the engine a loopback device, and Listen steps the engine and mixes an equal
 * stretch of sound in turn, so a test hears seconds of sound without waiting for them. What was
 * heard is judged sample by sample with LargestDifference or by loudness with DecibelsAbove. Tests
 * that never call PlugIn run without a device, and the one about a hanging sound server plays in
 * child processes.
 */
#include "engine/animation/Tween.h"
#include "engine/assets/Assets.h"
#include "engine/assets/StoredSettings.h"
#include "engine/sound/Audio.h"
#include "engine/sound/ClipReader.h"
#include "engine/sound/SoundDevice.h"
#include "tests/support/EngineTest.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>
#include <sys/socket.h>
#include <sys/un.h>

#include <numeric>
#include <thread>
#include <unistd.h>

namespace Orbis {
namespace {

using Samples = std::vector<float>; // left and right in turn

constexpr int Rate = 44100;
constexpr double FrameSeconds = 0.02;
constexpr const char* Music = "sound/music/launch.ogg";
constexpr const char* Effect = "sound/effects/win.ogg";

/// Mixes as a real device does, but only when asked, and into memory.
class LoopbackDevice : public SoundDevice {
public:
    // A loopback device has no hardware to take a format from, so the context has to name
    // channels, sample type and rate. They match the floats in stereo that Mix asks for.
    LoopbackDevice()
        : SoundDevice(alcLoopbackOpenDeviceSOFT(nullptr),
              {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT, ALC_FREQUENCY, Rate})
    {
    }

    // Clearing IsPluggedIn plays the part of a pulled plug, while the device itself stays usable.
    bool IsConnected() const override { return IsPluggedIn && SoundDevice::IsConnected(); }
    // OpenAL counts a left and right pair as one, hence half the size.
    void Mix(std::span<float> room) const { alcRenderSamplesSOFT(Device, room.data(), static_cast<int>(room.size() / 2)); }

    bool IsPluggedIn = true;
};

std::size_t SamplesIn(double seconds)
{
    // Rounds to whole pairs before doubling, so the count is always even and left stays left. A
    // frame of 0.02 seconds gives 2 * 882 = 1764 samples.
    return 2 * static_cast<std::size_t>(std::llround(seconds * Rate));
}

Samples Decode(const char* key, double from, double seconds)
{
    std::vector<std::int16_t> whole(SamplesIn(seconds));
    ClipReader(Assets::Current().Load<AudioClip>(key), from).Read(whole, false);
    Samples samples;
    // Brings 16 bits into the range of the device's floats, -32768 becoming -1 and 16384 becoming
    // 0.5.
    for (const std::int16_t sample : whole)
        samples.push_back(sample / 32768.0f);
    return samples;
}

// The sum of the squares, which is exactly 0 only if each sample is, so tests can compare it with
// 0 to prove silence. Starting from 0.0 keeps the sum in double precision.
double Energy(std::span<const float> samples)
{
    return std::inner_product(samples.begin(), samples.end(), samples.begin(), 0.0);
}

// Half the amplitude is a quarter of the energy, and 10 * log10(0.25) is about -6.02. The energies
// are sums and not averages, so both stretches should cover the same sound.
double DecibelsAbove(std::span<const float> samples, std::span<const float> other)
{
    return 10 * std::log10(Energy(samples) / Energy(other));
}

/// Devices may delay all sound by a few samples.
double LargestDifference(std::span<const float> heard, std::span<const float> expected)
{
    // Delays from 0 to 254 samples are tried, in steps of two so that left is never compared with
    // right. The first 512 samples are left out, and stopping 256 before the end keeps index +
    // delay inside heard, which must be as long as expected. With 768 samples or fewer nothing is
    // compared and the result is 0.
    constexpr std::size_t Margin = 256;
    double least = 1;
    for (std::size_t delay = 0; delay < Margin; delay += 2) {
        double largest = 0;
        // A delay is given up as soon as it is no better than the best so far, which keeps long
        // stretches affordable.
        for (std::size_t index = 2 * Margin; index + Margin < expected.size() && largest < least; ++index)
            largest = std::max<double>(largest, std::abs(heard[index + delay] - expected[index]));
        least = std::min(least, largest);
    }
    return least;
}

class AudioTest : public EngineTest {
protected:
    // The engine may ask for a device again later, and each time the function looks at
    // IsDeviceThere anew. The futures are deferred, so the device is made in the thread that asks
    // for the result, and no test depends on the timing of another thread.
    void PlugIn()
    {
        setenv("ALSOFT_DRIVERS", "null", 1); // or the library would call on the machine's sound server all the same
        Sound.UseDevice([this] {
            return std::async(std::launch::deferred, [this]() -> std::unique_ptr<SoundDevice> {
                auto device = IsDeviceThere ? std::make_unique<LoopbackDevice>() : nullptr;
                // Only borrowed, as the engine owns the device. It may be used only while
                // Sound.HasDevice() is true.
                Device = device.get();
                return device;
            });
        });
    }

    // Each round steps the engine by a full frame and then mixes up to as much sound. For 0.05
    // seconds, 4410 samples, that makes three steps with parts of 1764, 1764 and 882. Without a
    // device the parts keep their zeros, so the result is silence.
    Samples Listen(double seconds)
    {
        Samples heard(SamplesIn(seconds));
        for (std::span<float> rest = heard; !rest.empty();) {
            Engine::Current().Step(FrameSeconds);
            const auto part = rest.first(std::min(rest.size(), SamplesIn(FrameSeconds)));
            if (Sound.HasDevice())
                Device->Mix(part);
            rest = rest.subspan(part.size());
        }
        return heard;
    }

    // Also used to start over: several tests call it again and compare with the beginning of the
    // clip.
    void PlayMusic()
    {
        Source.Clip = AssetRef<AudioClip>(Music);
        Source.Group = "Music";
        Source.Loop = true;
        Source.Play();
    }

    static Ref<AudioClip> Load(const char* key) { return Assets::Current().Load<AudioClip>(key); }

    Audio& Sound = Engine::Get<Audio>();
    AudioSource& Source = Build(R"({"name": "Speaker"})").Add<AudioSource>();
    LoopbackDevice* Device = nullptr;
    bool IsDeviceThere = true;
};

TEST_F(AudioTest, StreamedMusicIsHeardSampleForSampleAcrossItsSeam)
{
    PlugIn();
    PlayMusic();
    ASSERT_TRUE(Source.Clip->IsStreamed());
    // One whole round of the loop followed by the first two seconds again, so a gap or a doubled
    // sample at the seam would shift all that follows.
    Samples expected = Decode(Music, 0, Source.Clip->Seconds());
    const Samples beginning = Decode(Music, 0, 2);
    expected.insert(expected.end(), beginning.begin(), beginning.end());

    EXPECT_LT(LargestDifference(Listen(Source.Clip->Seconds() + 2), expected), 1e-3);
    EXPECT_NEAR(Source.Time(), 2, 2 * FrameSeconds);
}

TEST_F(AudioTest, VolumesMultiplyAndMutesAreSilent)
{
    // Half the volume is -6.02 decibels, and the group's -20 add up with it to -26.02. In the last
    // case both values are beyond full volume, and the sound is still no louder than the clip
    // itself.
    const struct {
        float Volume, GroupDecibels, Decibels;
    } cases[] = {{1, 0, 0}, {0.5f, 0, -6.02f}, {0.5f, -20, -26.02f}, {7, 20, 0}};
    PlugIn();
    for (const auto& one : cases) {
        Source.Volume = one.Volume;
        ASSERT_TRUE(Sound.Mixer().SetFloat("MusicVolume", one.GroupDecibels));
        // The other group is turned down to show that music doesn't pass through it.
        ASSERT_TRUE(Sound.Mixer().SetFloat("SoundFXVolume", -40));
        PlayMusic();
        EXPECT_NEAR(DecibelsAbove(Listen(1), Decode(Music, 0, 1)), one.Decibels, 0.1);
    }
    // The name of a group isn't the name of a setting, so this is refused.
    EXPECT_FALSE(Sound.Mixer().SetFloat("Music", 0));

    for (bool* const mute : {&Sound.Mute, &Source.Mute}) {
        *mute = true;
        // Lets the change of volume run out first, as the next stretch has to be exactly silent.
        Listen(0.1);
        EXPECT_EQ(Energy(Listen(0.2)), 0);
        *mute = false;
        EXPECT_GT(Energy(Listen(0.2)), 0);
    }
    // Taken literally, -80 decibels would leave a ten-thousandth of the amplitude. The mixer has
    // to treat it as off, while the source goes on playing.
    ASSERT_TRUE(Sound.Mixer().SetFloat("MusicVolume", -80));
    Listen(0.1);
    EXPECT_EQ(Energy(Listen(0.2)), 0);
    EXPECT_TRUE(Source.IsPlaying());
}

TEST_F(AudioTest, FadeFollowsItsTweenWithoutSteps)
{
    PlugIn();
    Source.Volume = 0;
    PlayMusic();
    TweenVolume(Source, 1, 2).SetEase(Ease::Linear);
    Samples expected = Decode(Music, 0, 2.5);
    // The volume expected at each sample, 0.5 after one second. One set only once a frame would
    // climb in steps of 0.02 / 2 = 0.01, too coarse for loud samples within the 0.006 allowed
    // below.
    for (std::size_t index = 0; index < SamplesIn(2); ++index)
        expected[index] *= float(index) / float(SamplesIn(2));
    EXPECT_LT(LargestDifference(Listen(2.5), expected), 0.006);
}

TEST_F(AudioTest, OneShotsOverlapAtTheirOwnVolumeUntilStopped)
{
    PlugIn();
    const double length = Load(Effect)->Seconds();
    Source.PlayOneShot(Load(Effect), 0.25f);
    const Samples alone = Listen(length + 0.1);
    // A quarter of the amplitude is -12 decibels.
    EXPECT_NEAR(DecibelsAbove(alone, Decode(Effect, 0, length)), -12, 1.6);
    EXPECT_FALSE(Source.IsPlaying());

    Source.PlayOneShot(Load(Effect), 0.25f);
    Listen(0.1);
    Source.PlayOneShot(Load(Effect), 0.5f);
    Samples both(SamplesIn(0.5));
    // The first shot is already 0.1 seconds in when the second starts, so its part is taken from
    // there. The second has twice the volume of the recorded one, hence 2 * other below.
    std::transform(both.begin(), both.end(), alone.begin() + std::ptrdiff_t(SamplesIn(0.1)), both.begin(), std::plus());
    std::ranges::transform(both, alone, both.begin(), [](float one, float other) { return one + 2 * other; });
    EXPECT_LT(LargestDifference(Listen(0.5), both), 1e-3);
    Source.Stop();
    EXPECT_FALSE(Source.IsPlaying());
    Listen(0.05); // newer versions of OpenAL fade out what is stopped
    EXPECT_EQ(Energy(Listen(0.2)), 0);
}

TEST_F(AudioTest, CopiesThatStartTogetherAreAsLoudAsTheLoudest)
{
    PlugIn();
    Source.PlayOneShot(Load(Effect), 0.5f);
    const Samples alone = Listen(1);
    Source.Stop();

    // Nine copies at 0.25 and one at 0.5 would add up to 2.75, nearly 15 decibels above the
    // loudest alone.
    for (int count = 1; count < 10; ++count)
        Build(R"({"name": "Another"})").Add<AudioSource>().PlayOneShot(Load(Effect), 0.25f);
    Source.PlayOneShot(Load(Effect), 0.5f);
    EXPECT_NEAR(DecibelsAbove(Listen(0.5), std::span(alone).first(SamplesIn(0.5))), 0, 0.1);
    Source.Stop();
    // With the loudest stopped, the others have to go on from the same place at their own volume.
    // That is half of 0.5, hence -6 decibels, against the second half of the recording.
    EXPECT_NEAR(DecibelsAbove(Listen(0.5), std::span(alone).last(SamplesIn(0.5))), -6, 0.3);
}

TEST_F(AudioTest, CopiesAtDifferentPitchesAreEachAsLoudAsAlone)
{
    PlugIn();
    AudioSource& higher = Build(R"({"name": "Higher"})").Add<AudioSource>();
    higher.Pitch = 1.12f;
    // Stops the sources and lets 0.1 seconds pass, so nothing of one hearing is left in the next.
    const auto hear = [&](std::initializer_list<AudioSource*> sources) {
        for (AudioSource* const source : sources)
            source->PlayOneShot(Load(Effect), 0.5f);
        Samples heard = Listen(0.5);
        for (AudioSource* const source : sources)
            source->Stop();
        Listen(0.1);
        return heard;
    };
    Samples expected = hear({&Source});
    // Different pitches drift apart and can't be treated as copies, so the two heard together have
    // to equal the plain sum of both heard alone.
    std::ranges::transform(expected, hear({&higher}), expected.begin(), std::plus());
    EXPECT_LT(LargestDifference(hear({&Source, &higher}), expected), 1e-3);
}

TEST_F(AudioTest, FloodOfEffectsDoesNotPushOutTheMusic)
{
    PlugIn();
    Source.Priority = 0;
    PlayMusic();
    AudioSource& effects = Build(R"({"name": "Effects"})").Add<AudioSource>();
    effects.Priority = 1;
    // At volume 0 the effects add nothing to hear, so any difference below comes from the music
    // having lost its place. The lower number is the one that matters more.
    for (int count = 0; count < 300; ++count)
        effects.PlayOneShot(Load(Effect), 0);
    EXPECT_LT(LargestDifference(Listen(0.5), Decode(Music, 0, 0.5)), 1e-3);
}

TEST_F(AudioTest, WithoutADeviceSoundsLastByTheRealClockAndEndWithTheirSource)
{
    // Stops game time, which sounds mustn't depend on.
    Clock::Current().Scale = 0;
    Source.Clip = Load(Effect);
    Source.Pitch = 2;
    Source.Play();
    // At twice the pitch the clip lasts half as long. The check comes two frames before that end,
    // and the next one two frames after it.
    Listen(Source.Clip->Seconds() / 2 - 2 * FrameSeconds);
    EXPECT_TRUE(Source.IsPlaying());
    Listen(4 * FrameSeconds);
    EXPECT_FALSE(Source.IsPlaying());

    PlayMusic();
    Engine::Current().Step(FrameSeconds);
    // A step of a whole day takes the music through its loop many times at once, and it still has
    // to be playing.
    Engine::Current().Step(TimeSpan::FromSeconds(86400));
    EXPECT_TRUE(Source.IsPlaying());
    Source.Owner().Destroy();
    Engine::Current().Step(FrameSeconds);
    EXPECT_FALSE(Engine::Current().TakeCensus().contains("sounds"));
}

TEST_F(AudioTest, ASourceFadesWithItsDistanceFromTheListener)
{
    PlugIn();
    SceneObject& ears = Build(R"({"components": [{"_t": "AudioListener"}]})");
    Source.FullWithin = 10;
    Source.SilentFrom = 30;
    // Starts the music over for each distance, so the same passage is compared each time.
    const auto heardFrom = [&](float distance) {
        ears.SetPosition(Forward * distance);
        Source.Stop();
        Listen(0.1);
        PlayMusic();
        return Listen(0.5);
    };
    const Samples close = heardFrom(0);
    EXPECT_NEAR(DecibelsAbove(heardFrom(10), close), 0, 0.2);
    // Halfway between 10 and 30 the amplitude is a quarter. A straight line would give half, which
    // is only -6 decibels.
    EXPECT_NEAR(DecibelsAbove(heardFrom(20), close), -12, 0.5);
    EXPECT_LT(DecibelsAbove(heardFrom(30), close), -60);
}

TEST_F(AudioTest, LostDeviceIsTakenUpAgainWhereTheMusicIsByThen)
{
    PlugIn();
    PlayMusic();
    Listen(1);
    Device->IsPluggedIn = false;
    IsDeviceThere = false;
    // The music's position moves on during these four seconds though no device plays it, which is
    // why now has to be beyond 1 + 4 = 5 below.
    EXPECT_EQ(Energy(Listen(4)), 0);
    EXPECT_TRUE(Source.IsPlaying());

    IsDeviceThere = true;
    // The engine looks for a device again in its own time, so up to 1000 frames, 20 seconds of its
    // clock, are granted.
    for (int frame = 0; frame < 1000 && !Sound.HasDevice(); ++frame)
        Listen(FrameSeconds);
    ASSERT_TRUE(Sound.HasDevice());
    // Listen steps the engine once before it mixes, so the first sample heard is a frame further
    // on.
    const double now = Source.Time() + FrameSeconds;
    EXPECT_GT(now, 5);
    // LargestDifference only finds sound that comes late. Starting the expected samples a
    // millisecond further on, 88 samples, leaves room for a small error in either direction.
    EXPECT_LT(LargestDifference(Listen(1), Decode(Music, now + 0.001, 1)), 1e-3);
}

/// Of a server that hangs as it is to let go of the device.
class StuckDevice final : public LoopbackDevice {
public:
    ~StuckDevice() override { std::this_thread::sleep_for(std::chrono::minutes(1)); }
};

TEST(HangingSoundServer, HoldsUpNeitherTheEndNorWhatIsStored)
{
    const TemporaryFolder home;
    sockaddr_un mute{.sun_family = AF_UNIX}; // nobody answers there
    (home.Path() / "mute").string().copy(mute.sun_path, sizeof mute.sun_path - 1);
    const int server = socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0);
    // Connections are queued but never accepted, so a client gets through and then waits for an
    // answer in vain.
    ASSERT_TRUE(bind(server, reinterpret_cast<const sockaddr*>(&mute), sizeof mute) == 0 && listen(server, 9) == 0);

    const auto openStuckDevice
        = [] { return std::async(std::launch::deferred, [] { return std::unique_ptr<SoundDevice>(new StuckDevice); }); };
    // The first device hangs when it is closed, the second already while it is being opened.
    const std::pair<const char*, Audio::DeviceSource> cases[] = {{"null", openStuckDevice}, {"pulse", &SoundDevice::OpenDefault}};
    for (const auto& [driver, source] : cases) {
        SCOPED_TRACE(driver);
        // A folder for each case, or the value stored by the first would let the second pass.
        const std::filesystem::path player = home.Path() / driver;
        const auto play = [&] {
            setenv("HOME", home.Path().c_str(), 1);
            setenv("PULSE_SERVER", mute.sun_path, 1);
            setenv("ALSOFT_DRIVERS", driver, 1);
            {
                // The engine ends with this block, since std::exit doesn't destroy local objects.
                Engine engine(Folders::WithPrivate(player));
                Engine::Get<Audio>().UseDevice(source);
                engine.Step(FrameSeconds);
                StoredSettings::Current().SetInt("Kept", 7);
            }
            std::exit(3);
        };
        const auto begin = std::chrono::steady_clock::now();
        EXPECT_EXIT(play(), testing::ExitedWithCode(3), "");
        // Well below the minute for which StuckDevice sleeps, so waiting for its destructor would
        // be noticed.
        EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(25));
        const Engine next(Folders::WithPrivate(player));
        EXPECT_EQ(StoredSettings::Current().GetInt("Kept"), 7);
    }
    close(server);
}

TEST_F(AudioTest, MusicGoesOnAfterAFrameThatOutlastedItsBuffers)
{
    PlugIn();
    PlayMusic();
    Listen(0.1);
    Samples hitch(SamplesIn(5));
    // Mixes five seconds without a step of the engine, so nobody refills the stream. The silence
    // at the end proves that it really ran dry.
    Device->Mix(hitch);
    ASSERT_EQ(Energy(std::span(hitch).last(SamplesIn(1))), 0);
    EXPECT_GT(Energy(Listen(0.5)), 1);
}

TEST_F(AudioTest, BrokenFileIsNamedWithTheReason)
{
    const std::string whole = Assets::Current().Open(Music).Bytes();
    std::string flipped = whole;
    flipped[whole.size() / 2] ^= 1;
    // Twenty bytes are less than the header of an Ogg page, and half a file ends too early. A
    // single flipped bit keeps the length but breaks a page's checksum, so it is reported as
    // damage.
    const std::pair<std::string, std::string> cases[] = {{"", "not an Ogg Vorbis sound"},
        {"RIFF....WAVE", "not an Ogg Vorbis sound"}, {whole.substr(0, 20), "the sound is cut off"},
        {whole.substr(0, whole.size() / 2), "the sound is cut off"}, {flipped, "the sound is damaged"}};
    for (const auto& one : cases)
        EXPECT_THAT(
            [&] { MakeRef<AudioClip>("tune.ogg", one.first); }, testing::ThrowsMessage<DataError>("tune.ogg: " + one.second));

    // At a source, a file that is no sound leads to a logged error with its name, and the game
    // goes on.
    Source.Clip = AssetRef<AudioClip>("sound/mixer.json");
    Source.Play();
    EXPECT_FALSE(Source.IsPlaying());
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("sound/mixer.json")));
}

} // namespace
} // namespace Orbis
