/*
 * Runs particles and a sound together, with IsPlaying as the gate between calls. Play does nothing
 * while the flag is up. For a loop it stays up until Stop or until the object is disabled;
 * otherwise a timer lowers it after FlagDuration.
 */
#include "game/widgets/effects/Vfx.h"

#include "engine/effects/Particles.h"
#include "engine/objects/SceneObject.h"
#include "game/widgets/effects/AudioPlayer.h"

namespace Kwex::Valdor {

void Vfx::Describe(TypeBuilder<Vfx>& type)
{
    type.Name("Kwex.Valdor.Vfx.Vfx");
    type.Base<Component>();
    type.Member("Particle", &Vfx::Particle);
    type.Member("Audio", &Vfx::Audio);
    type.Member("Loopable", &Vfx::Loopable);
    type.Member("FlagDuration", &Vfx::FlagDuration);
    type.Member("AutoPlay", &Vfx::AutoPlay);
    type.Method("Play", &Vfx::Play);
    type.Method("Stop", &Vfx::Stop);
}
LIST_TYPE(Vfx);

void Vfx::OnEnabled()
{
    if (AutoPlay)
        Play();
}

/// Its particles and its timer end with the object, so nothing plays any more.
void Vfx::OnDisabled()
{
    // A timer left over could lower the flag too early in a play begun after the object is enabled
    // again.
    Flag.Stop();
    IsPlaying = false;
}

void Vfx::Play()
{
    if (IsPlaying)
        return;
    if (Particle)
        Particle->Play();
    if (Audio)
        Audio->Play();
    // A one-shot on an inactive object leaves the flag down and sets no timer, so the next Play is
    // not turned away.
    IsPlaying = Loopable || Owner().IsActive();
    if (IsPlaying && !Loopable)
        Flag = CallAfter(FlagDuration, [this] { IsPlaying = false; });
}

void Vfx::Stop()
{
    if (!IsPlaying || !Loopable)
        return;
    if (Particle)
        Particle->Stop();
    if (Audio)
        Audio->Stop();
    IsPlaying = false;
}

void Vfx::SetupPawnAudioPlayer(ObjectRef<AudioSource> source, bool isLocalPlayer)
{
    for (const ObjectRef<AudioPlayer>& player : Owner().FindAllBelow<AudioPlayer>()) {
        player->Source = source;
        player->NonLocalPlayerMute(isLocalPlayer);
    }
}

void Vfx::DetachFromParent(bool destroyAfterStop)
{
    // Without particles nothing here arranges the object's end, and it stays after it is detached.
    if (destroyAfterStop && Particle)
        Particle->DestroyAtEnd = true;
    Owner().SetParent(nullptr, Keep::WorldPlace);
}

} // namespace Kwex::Valdor
