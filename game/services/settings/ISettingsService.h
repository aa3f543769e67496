#pragma once
#include "game/domain/settings/Settings.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

/// Keeps the player's choices, and applies the volumes.
class ISettingsService : public virtual Tamber::IService {
public:
    /// Null until it is loaded.
    virtual Ref<Valdor::Settings> Settings() const = 0;
    virtual void LoadOrCreateSettings() = 0;

    /// For what sounds before they are loaded. Does nothing on a first start.
    virtual void ApplyStoredVolumes() = 0;

    // These save, and are cheap enough for a slider to call at every change.
    virtual void SetMusicVolume(float volume) = 0;
    virtual void SetSoundFxVolume(float volume) = 0;

    /// Doesn't save.
    virtual void SetLeftHandedLayout(bool isLeftHanded) = 0;
    virtual void SaveSettings() = 0;
};

} // namespace Kwex::Valdor
