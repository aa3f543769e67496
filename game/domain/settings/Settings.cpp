/*
 * Describes the player's settings by member name and creates them from chosen values. The
 * constructor with values makes a new id on each call, so two Settings with equal volumes still
 * differ in Id.
 */
#include "game/domain/settings/Settings.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Settings::Describe(TypeBuilder<Settings>& type)
{
    type.Name("Kwex.Valdor.Domain.Settings.Settings");
    type.Base<Tamber::IRoot>();
    type.Member("Id", &Settings::Id);
    type.Member("MusicVolume", &Settings::MusicVolume);
    type.Member("SoundFxVolume", &Settings::SoundFxVolume);
    type.Member("LeftHandedLayout", &Settings::LeftHandedLayout);
}
LIST_TYPE(Settings);

Settings::Settings(float musicVolume, float soundFxVolume, bool leftHandedLayout)
    : BaseRoot(Guid::New()), MusicVolume(musicVolume), SoundFxVolume(soundFxVolume), LeftHandedLayout(leftHandedLayout)
{
}

} // namespace Kwex::Valdor
