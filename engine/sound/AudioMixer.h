#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Orbis {

template <class T>
class TypeBuilder;

/// Sources that are turned up and down together.
struct AudioMixerGroup {
    static void Describe(TypeBuilder<AudioMixerGroup>& type);

    std::string Name;
    std::string VolumeParameter; ///< the name under which code reaches Decibels
    float Decibels = 0;
};

/// The groups that sources play through. An engine has one, read from "sound/mixer.json": Engine::Get<Audio>().Mixer().
struct AudioMixer {
    static void Describe(TypeBuilder<AudioMixer>& type);

    /// At this and below, a group is wholly silent.
    static constexpr float Silence = -80;

    /// In decibels; nothing gets louder than at 0. False if there is no such parameter.
    [[nodiscard]] bool SetFloat(std::string_view parameter, float decibels);
    std::optional<float> GetFloat(std::string_view parameter) const;

    bool HasGroup(std::string_view name) const;

    /// The factor for what plays through the group; 1 for any other name.
    float GainOf(std::string_view group) const;

    std::vector<AudioMixerGroup> Groups;
};

} // namespace Orbis
