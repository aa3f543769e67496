/*
 * Looks groups up in a plain list: by parameter to set or read a level in decibels, by name to
 * turn that level into a factor for playback. A level is stored as given and limited only in
 * GainOf, so GetFloat returns just what SetFloat was told. Where two groups share a name or
 * parameter, the first one counts.
 */
#include "engine/sound/AudioMixer.h"

#include "engine/base/TypeBuilder.h"

#include <algorithm>
#include <cmath>

namespace Orbis {

bool AudioMixer::SetFloat(std::string_view parameter, float decibels)
{
    const auto group = std::ranges::find(Groups, parameter, &AudioMixerGroup::VolumeParameter);
    if (group == Groups.end())
        return false;
    group->Decibels = decibels;
    return true;
}

std::optional<float> AudioMixer::GetFloat(std::string_view parameter) const
{
    const auto group = std::ranges::find(Groups, parameter, &AudioMixerGroup::VolumeParameter);
    return group == Groups.end() ? std::nullopt : std::optional(group->Decibels);
}

bool AudioMixer::HasGroup(std::string_view name) const
{
    return std::ranges::find(Groups, name, &AudioMixerGroup::Name) != Groups.end();
}

float AudioMixer::GainOf(std::string_view name) const
{
    const auto group = std::ranges::find(Groups, name, &AudioMixerGroup::Name);
    if (group == Groups.end())
        return 1;
    // -20 gives 0.1 and -6 about 0.5; +6 is cut to 0 and gives 1; -80 gives 0, where the formula
    // alone would leave 0.0001.
    return group->Decibels > Silence ? std::pow(10.0f, std::min(group->Decibels, 0.0f) / 20) : 0;
}

void AudioMixer::Describe(TypeBuilder<AudioMixer>& type)
{
    type.Name("Orbis.AudioMixer");
    type.Member("Groups", &AudioMixer::Groups);
}

void AudioMixerGroup::Describe(TypeBuilder<AudioMixerGroup>& type)
{
    type.Name("Orbis.AudioMixerGroup");
    type.Required("Name", &AudioMixerGroup::Name);
    type.Required("VolumeParameter", &AudioMixerGroup::VolumeParameter);
    type.Member("Decibels", &AudioMixerGroup::Decibels);
}

} // namespace Orbis
