/*
 * Listens to the audio manager's two music tracks and its effects track while time is stepped, to
 * check fades, crossings, late loads and volume settings. The fixture loads three clips beforehand
 * so that their requests act at once, and a test that wants a slow load asks for other pieces.
 * Expected volumes are shares of the initial music volume, so they hold whatever that volume is.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/Templates.h"
#include "engine/sound/Audio.h"
#include "engine/tasks/OutsideWork.h"
#include "game/audio/AudioManager.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Valdor {
namespace {

using testing::ElementsAre, testing::FloatNear, testing::HasSubstr, testing::IsEmpty, testing::Optional, testing::Pair;

class Sounding : public EngineTest {
protected:
    Sounding()
    {
        Manager = Instantiate("templates/shell/AudioManager.json").Find<AudioManager>()->Init();
        Full = Manager->GetInitialMusicVolume();
        for (const std::string name : {"home", "matchmaking", "race"}) // then a request takes effect inside the call
            Assets::Current().Load<AudioClip>("sound/music/" + name + ".ogg");
    }

    /// The pieces that play, each with its share of the full volume.
    std::map<std::string, float> Heard() const
    {
        // Either track may hold the newer piece, so the result goes by clip name. The map sorts
        // the names, which is why "home" comes before "race" in the expectations.
        std::map<std::string, float> heard;
        for (const AudioSource* const track : {&Manager->MainMusicTrack(), &Manager->AuxMusicTrack()})
            if (track->IsPlaying())
                heard[std::filesystem::path(track->Clip->Name()).stem()] = track->Volume / Full;
        return heard;
    }

    static auto At(const std::string& piece, float share) { return Pair(piece, FloatNear(share, 0.06f)); }

    ObjectRef<AudioManager> Manager;
    float Full = 0;
};

TEST_F(Sounding, MusicFadesInAsAskedAndCrossesInOneSecond)
{
    Manager->PlayMusic(Music::Home, true, 4);
    StepFor(2);
    // Asking again for the piece that is playing must neither restart it nor cut its fade short:
    // three of the four seconds give 0.75, and the clip stands at second 3.
    Manager->PlayMusic(Music::Home);
    StepFor(1);
    EXPECT_THAT(Heard(), ElementsAre(At("home", 0.75f)));
    EXPECT_NEAR(Manager->MainMusicTrack().Time(), 3, 0.1);

    // The ten seconds don't count when another piece is playing, as a crossing takes one. Half a
    // second in, "home" has dropped from 0.75 to 0.375 and "race" has reached 0.5.
    Manager->PlayMusic(Music::Tvr, true, 10);
    StepFor(0.5);
    EXPECT_THAT(Heard(), ElementsAre(At("home", 0.375f), At("race", 0.5f)));
    StepFor(0.6);
    EXPECT_THAT(Heard(), ElementsAre(At("race", 1)));
}

TEST_F(Sounding, EffectsThatAreFadedOutCanBeHeardAgain)
{
    AudioSource& effects = Manager->SfxTrack();
    Manager->PlaySfx(Assets::Current().Load<AudioClip>("sound/music/home.ogg"));
    // The fade takes one second, so half the volume is left after 0.5. Once stopped, the track
    // must be back at 1, or the next effect would be silent.
    Manager->StopTrack(effects).Forget();
    StepFor(0.5);
    EXPECT_TRUE(effects.IsPlaying());
    EXPECT_NEAR(effects.Volume, 0.5f, 0.06f);
    StepFor(0.6);
    EXPECT_FALSE(effects.IsPlaying());
    EXPECT_EQ(effects.Volume, 1);
}

TEST_F(Sounding, TheLastRequestWinsWhateverIsFading)
{
    // Each row starts from "home" at full volume. The third request comes 0.4 seconds into the
    // change to the second, while that is still fading: it may return to the old piece, repeat the
    // new one, bring in a third or ask for silence.
    const struct {
        Music Second;
        Music Third;
        std::string Remains;
    } cases[] = {
        {Music::Tvr, Music::Home, "home"},
        {Music::Tvr, Music::Tvr, "race"},
        {Music::Tvr, Music::Matchmaking, "matchmaking"},
        {Music::Tvr, Music::None, ""},
        {Music::None, Music::Home, "home"},
        {Music::None, Music::Tvr, "race"},
    };
    for (const auto& [second, third, remains] : cases) {
        SCOPED_TRACE(NameOf(second) + " " + NameOf(third));
        Manager->PlayMusic(Music::Home);
        StepFor(2);
        Manager->PlayMusic(second);
        StepFor(0.4);
        Manager->PlayMusic(third);
        StepFor(2);
        if (remains.empty())
            EXPECT_THAT(Heard(), IsEmpty());
        else
            EXPECT_THAT(Heard(), ElementsAre(At(remains, 1)));
    }
}

TEST_F(Sounding, ASlowLoadDoesNotComeBackLater)
{
    // Waits for the loads to end and then longer than a fade, so that a piece started by a late
    // load would be heard.
    const auto settle = [] {
        StepUntil([] { return !OutsideWork::IsUnderWay(); });
        StepFor(2);
    };
    // This piece isn't among those the fixture loads, so the next request overtakes it while it is
    // loading.
    Manager->PlayMusic(Music::Wlf);
    Manager->PlayMusic(Music::None);
    settle();
    EXPECT_THAT(Heard(), IsEmpty());

    Manager->PlayMusic(Music::Ctf);
    Manager->PlayMusic(Music::Home);
    settle();
    EXPECT_THAT(Heard(), ElementsAre(At("home", 1)));
}

TEST_F(Sounding, VolumeZeroSwitchesOffAndMusicIsRemembered)
{
    const AudioMixer& mixer = Engine::Get<Audio>().Mixer();
    Manager->SetMusicVolume(0);
    Manager->SetSoundFxVolume(0);
    Manager->PlayMusic(Music::Home);
    Manager->PlaySound(SoundEffect::ButtonClick);
    EXPECT_THAT(Heard(), IsEmpty());
    EXPECT_FALSE(Manager->SfxTrack().IsPlaying());
    // Decibels have no value for zero, so silence is set as -80. Half the volume is 20 *
    // log10(0.5) = -6.02 below.
    EXPECT_THAT(mixer.GetFloat("SoundFXVolume"), Optional(FloatNear(-80, 0.01f)));

    // The piece was asked for while music was off, and it starts now without a second request. Its
    // share is 1 because the setting acts on the mixer and not on the track.
    Manager->SetMusicVolume(0.5f);
    Manager->SetSoundFxVolume(1);
    EXPECT_THAT(Heard(), ElementsAre(At("home", 1)));
    EXPECT_TRUE(Manager->SfxTrack().IsPlaying()) << "the blip";
    EXPECT_THAT(mixer.GetFloat("MusicVolume"), Optional(FloatNear(-6.02f, 0.01f)));
}

TEST_F(Sounding, EveryNameButNoneHasItsClip)
{
    // Goes through the names by reflection, so a name added without a clip shows up as a further
    // error. "None" is among them and accounts for the single error expected from the effects; for
    // music it logs nothing.
    for (const EnumerationName& name : TypeOf<SoundEffect>().Names)
        Manager->PlaySound(static_cast<SoundEffect>(name.Value));
    for (const EnumerationName& name : TypeOf<Music>().Names) {
        Manager->PlayMusic(static_cast<Music>(name.Value));
        // Lets each load finish, or the next request would overtake it and a missing clip could go
        // unnoticed.
        StepUntil([] { return !OutsideWork::IsUnderWay(); });
        Step(2);
    }
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Sound Effect 'None' not registered.")));
}

} // namespace
} // namespace Kwex::Valdor
