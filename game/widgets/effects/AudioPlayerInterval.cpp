#include "game/widgets/effects/AudioPlayerInterval.h"

#include "engine/base/Random.h"
#include "engine/tasks/Clock.h"

namespace Kwex::Valdor {

void AudioPlayerInterval::Describe(TypeBuilder<AudioPlayerInterval>& type)
{
    type.Name("Kwex.Valdor.Vfx.AudioPlayerInterval");
    type.Base<AudioPlayer>();
    type.Member("PlayingIntervals", &AudioPlayerInterval::PlayingIntervals);
}
LIST_TYPE(AudioPlayerInterval);

void AudioPlayerInterval::OnUpdate()
{
    if (Clock::Current().GameTime() < NextPlayTime)
        return;
    DrawNextTime();
    Play();
}

void AudioPlayerInterval::DrawNextTime()
{
    NextPlayTime = Clock::Current().GameTime() + TimeSpan::FromSeconds(Random::Range(PlayingIntervals.x, PlayingIntervals.y));
}

} // namespace Kwex::Valdor
