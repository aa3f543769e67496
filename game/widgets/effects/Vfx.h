#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class AudioSource;
class Particles;
} // namespace Orbis

namespace Kwex::Valdor {

class AudioPlayer;

/// Particles and a sound as one effect. A loop plays until it is stopped; any other runs out by itself, and can be played again
/// after FlagDuration.
class Vfx : public Component {
public:
    static void Describe(TypeBuilder<Vfx>& type);

    virtual void Play();
    virtual void Stop();

    /// All its sounds come from the pawn's one source.
    void SetupPawnAudioPlayer(ObjectRef<AudioSource> source, bool isLocalPlayer);

    /// It stays where it is, whatever becomes of what carried it.
    void DetachFromParent(bool destroyAfterStop);

    ObjectRef<Particles> Particle;
    ObjectRef<AudioPlayer> Audio;
    bool IsPlaying = false;
    bool Loopable = false;
    float FlagDuration = 0.25f;
    bool AutoPlay = false;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    RoutineHandle Flag;
};

} // namespace Kwex::Valdor
