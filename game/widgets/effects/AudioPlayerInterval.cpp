#include "engine/base/Random.h"
#include "engine/tasks/Clock.h"
#include "game/widgets/effects/AudioPlayer.h"

namespace Kwex::Valdor {

namespace {

/// Plays now and then by itself: a bird, a creak.
class AudioPlayerInterval final : public AudioPlayer {
public:
    static void Describe(TypeBuilder<AudioPlayerInterval>& type)
    {
        type.Name("Kwex.Valdor.Vfx.AudioPlayerInterval");
        type.Base<AudioPlayer>();
        type.Member("PlayingIntervals", &AudioPlayerInterval::PlayingIntervals);
    }

private:
    void OnStarted() override { DrawNextTime(); }

    void OnUpdate() override
    {
        if (Clock::Current().GameTime() < NextPlayTime)
            return;
        DrawNextTime();
        Play();
    }

    void DrawNextTime()
    {
        NextPlayTime = Clock::Current().GameTime() + TimeSpan::FromSeconds(Random::Range(PlayingIntervals.x, PlayingIntervals.y));
    }

    Vector2 PlayingIntervals{10, 15}; // the shortest and the longest wait, in seconds
    TimeSpan NextPlayTime;
};

LIST_TYPE(AudioPlayerInterval);

} // namespace

} // namespace Kwex::Valdor
