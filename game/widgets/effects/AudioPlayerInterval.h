#pragma once
#include "game/widgets/effects/AudioPlayer.h"

namespace Kwex::Valdor {

/// Plays now and then by itself: a bird, a creak.
class AudioPlayerInterval final : public AudioPlayer {
public:
    static void Describe(TypeBuilder<AudioPlayerInterval>& type);

private:
    void OnStarted() override { DrawNextTime(); }
    void OnUpdate() override;
    void DrawNextTime();

    Vector2 PlayingIntervals{10, 15}; // the shortest and the longest wait, in seconds
    TimeSpan NextPlayTime;
};

} // namespace Kwex::Valdor
