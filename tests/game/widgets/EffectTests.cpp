#include "game/widgets/effects/AudioPlayer.h"
#include "game/widgets/effects/Vfx.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Valdor {
namespace {

class SoundingEffect : public EngineTest {
protected:
    SoundingEffect() { Player.Clip.emplace_back("sound/music/home.ogg"); }

    SceneObject& Thing = Build(R"({"components": [
        {"_t": "AudioSource", "Volume": 0.8}, {"_t": "AudioPlayer", "Source": "."}, {"_t": "Vfx", "Audio": "."}]})");
    AudioSource& Source = *Thing.Find<AudioSource>();
    AudioPlayer& Player = *Thing.Find<AudioPlayer>();
    Vfx& Effect = *Thing.Find<Vfx>();
};

TEST_F(SoundingEffect, AOneShotRestsForAMomentAlsoAfterItWasSwitchedOffInMidPlay)
{
    Effect.Play();
    Source.Stop();
    Effect.Play();
    EXPECT_FALSE(Source.IsPlaying());
    StepFor(0.3);
    Effect.Play();
    EXPECT_TRUE(Source.IsPlaying());

    Thing.SetActive(false);
    Thing.SetActive(true);
    Effect.Play();
    EXPECT_TRUE(Source.IsPlaying());
}

TEST_F(SoundingEffect, ALoopFadesOutBeforeItStopsUnlessItIsPlayedAgain)
{
    Effect.Loopable = Player.AudioLoops = true;
    Player.FadeOutTime = 0.5f;
    Effect.Play();
    Effect.Stop();
    StepFor(0.3);
    EXPECT_LT(Source.Volume, 0.4f);
    Effect.Play();
    StepFor(0.5);
    EXPECT_TRUE(Source.IsPlaying());
    EXPECT_EQ(Source.Volume, 0.8f);

    Effect.Stop();
    StepFor(0.6);
    EXPECT_FALSE(Source.IsPlaying());
}

} // namespace
} // namespace Kwex::Valdor
