#pragma once
#include "framework/events/DomainEventsStream.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Tells of other volumes over the hub of domain events, to code that must not know the settings service. Nothing raises it yet.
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
