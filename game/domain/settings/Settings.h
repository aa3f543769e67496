#pragma once
#include "framework/storage/BaseRoot.h"
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// The player's choices, kept on the device. Volumes go from 0 to 1.
class Settings : public Tamber::BaseRoot {
public:
    static void Describe(TypeBuilder<Settings>& type);

    Settings() = default;
    Settings(float musicVolume, float soundFxVolume, bool leftHandedLayout);

    float MusicVolume = 0.7f;
    float SoundFxVolume = 1;
    bool LeftHandedLayout = false;
};

} // namespace Kwex::Valdor
