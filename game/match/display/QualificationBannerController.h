#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Animator;
class AudioClip;
} // namespace Orbis

namespace Kwex::Valdor {

/// The verdict on the local player, once in a scene.
class QualificationBannerController final : public Component {
public:
    static void Describe(TypeBuilder<QualificationBannerController>& type);

    void PlayQualifiedBanner() { PlayBanner("qualified", AudioQualified); }
    void PlayWinnerBanner() { PlayBanner("winner", AudioWinner); }
    void PlayEliminatedBanner() { PlayBanner("eliminated", AudioEliminated); }

    /// Ends when a banner has had its time, or when this is destroyed.
    Task<> Completed() const { return CompletedTcs.Task(); }

    float AnimationDuration = 2;

private:
    void OnRemoved() override { CompletedTcs.TrySet(); }
    void PlayBanner(std::string_view trigger, const AssetRef<AudioClip>& sound);

    ObjectRef<Animator> QualificationBannerAnimator;
    AssetRef<AudioClip> AudioQualified;
    AssetRef<AudioClip> AudioWinner;
    AssetRef<AudioClip> AudioEliminated;

    TaskSource<> CompletedTcs;
};

} // namespace Kwex::Valdor
