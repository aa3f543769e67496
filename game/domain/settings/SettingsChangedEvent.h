#pragma once
#include "framework/events/DomainEventsStream.h"
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// The volumes from now on, for whoever follows them through DomainEventsStream. The game itself raises none so far.
class ISettingsChangedEvent : public Tamber::IDomainEvent {
public:
    virtual float MusicVolume() const = 0;
    virtual float SoundFxVolume() const = 0;
};

class SettingsChangedEvent final : public Shared, public ISettingsChangedEvent {
public:
    SettingsChangedEvent(float musicVolume, float soundFxVolume) : Music(musicVolume), SoundFx(soundFxVolume) {}

    float MusicVolume() const override { return Music; }
    float SoundFxVolume() const override { return SoundFx; }

private:
    const float Music;
    const float SoundFx;
};

} // namespace Kwex::Valdor
