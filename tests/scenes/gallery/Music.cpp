/*
 * Makes a card for each piece of music found, shows its loudness and progress, and cross-fades
 * from one to another. Tracks holds the sources made by OnCreated, and Heard the one that is
 * playing or fading in. Clicks and the steps in Play both change pieces through CrossFadeTo, which
 * alone sets Heard. OnLateUpdate only reads the sources and the mixer, so the cards follow any
 * change of volume.
 */
#include "engine/animation/Tween.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Templates.h"
#include "engine/canvas/Rectangle.h"
#include "engine/host/Engine.h"
#include "engine/sound/Audio.h"
#include "engine/widgets/Button.h"
#include "tests/scenes/Steps.h"
#include "tests/scenes/gallery/CardGrid.h"

namespace Orbis {
namespace {

class MusicSteps final : public Steps {
public:
    static void Describe(TypeBuilder<MusicSteps>& type)
    {
        type.Name("Tests.MusicSteps");
        type.Base<Steps>();
    }

private:
    void OnCreated() override
    {
        for (const std::string& key : Engine::Current().Folders.List("sound/music")) {
            const AssetRef<AudioClip> clip(key);
            // Tested before a card is added, so that other files and clips that fail to load leave
            // no empty card behind.
            if (!key.ends_with(".ogg") || !clip.Get())
                continue;
            SceneObject& stage = At<CardGrid>("Page/Canvas/Cards").AddCard(std::filesystem::path(key).stem());
            const ObjectRef<AudioSource> track = Instantiate("templates/gallery/Track.json", &stage).Find<AudioSource>();
            track->Clip = clip;
            track->Owner().Find<Button>()->Clicked.Subscribe(*this, [this, track] {
                // Volume reaches 1 only at the end of the fade-in, so clicks during a fade do
                // nothing, nor do clicks on a piece that plays already. While Heard is still empty
                // the first click passes.
                if (!track->IsPlaying() && (!Heard || Heard->Volume == 1)) // one cross-fade at a time
                    CrossFadeTo(track).Forget();
            });
            Tracks.push_back(track);
        }
    }

    void OnLateUpdate() override
    {
        Audio& audio = Engine::Get<Audio>();
        for (const auto& track : Tracks) {
            // The source's volume times the gain of its mixer group, or nothing when muted. Half
            // loudness gives a scale of 0.8 in the next line.
            const float loudness = audio.Mute ? 0 : track->Volume * audio.Mixer().GainOf(track->Group);
            track->Owner().At("Loudness").SetLocalScale(Vector3(std::lerp(0.6f, 1.0f, loudness)));
            Rectangle::Of(track->Owner().At("Bar/Played"))->SetAnchorMax({track->Time() / track->Clip->Length(), 1});
        }
    }

    /// Along cosine and sine, whose powers add up to one: straight fades would sag by 3 dB in the middle.
    Task<> CrossFadeTo(ObjectRef<AudioSource> next)
    {
        // Heard changes before any fade begins, and on the first call there is no last piece to
        // fade out. Halfway through, the old piece falls to cos 45° = 0.707 and the new one rises
        // to sin 45° = 0.707, whose squares add up to one.
        if (const ObjectRef<AudioSource> last = std::exchange(Heard, next))
            TweenVolume(*last, 0, 1).SetEase(Ease::InSine).OnComplete([last] { last->Stop(); });
        next->Play();
        return TweenVolume(*next, 1, 1).SetEase(Ease::OutSine).Wait();
    }

    Task<> Play() override
    {
        Expect(!Tracks.empty(), "the build has rendered the music");
        for (const auto& track : Tracks) {
            // The fade-out is as long as the fade-in and starts before it, so the last piece has
            // been stopped by the time the new one is at full volume.
            co_await CrossFadeTo(track);
            Expect(std::ranges::count_if(Tracks, [](const auto& one) { return one->IsPlaying(); }) == 1,
                "one piece is left playing");
            co_await Step("after " + track->Clip.Key);
        }

        // A source of its own lets the effects sound while Heard plays on.
        AudioSource& effects = Owner().Add<AudioSource>();
        effects.Group = "Sound Effect";
        for (const std::string name : {"coin1", "gem1", "levelup"}) {
            co_await Step("over the music: " + name);
            effects.PlayOneShot(Assets::Current().Load<AudioClip>("sound/effects/" + name + ".ogg"));
        }

        Audio& audio = Engine::Get<Audio>();
        co_await Step("the mixer turns the music down");
        Expect(audio.Mixer().SetFloat("MusicVolume", -12), "the mixer has the parameter");
        co_await Step("mute");
        audio.Mute = true;
        co_await Step("as before, until the piece goes around its end");
        audio.Mute = false;
        Expect(audio.Mixer().SetFloat("MusicVolume", 0), "the mixer has the parameter");
        // From any point a piece needs at most its whole length to come back to its first second.
        co_await WaitUntil([this] { return Heard->Time() < 1; }, "it begins again", Heard->Clip->Seconds());
        Expect(Heard->IsPlaying(), "it plays on");
    }

    std::vector<ObjectRef<AudioSource>> Tracks;
    ObjectRef<AudioSource> Heard;
};

LIST_TYPE(MusicSteps);

} // namespace
} // namespace Orbis
