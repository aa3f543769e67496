#pragma once
#include "framework/Tamber.h"

#include <string_view>

namespace Kwex::Tamber {

/// The numbers are the keys of the mediation's segments.
enum class AdType { Unknown, Inter, Rwd, Banner };

enum class BannerPosition { Unknown, TopCenter, BottomCenter };

/// As it stands in the names of events.
constexpr std::string_view ToWaterfallString(AdType type)
{
    constexpr std::string_view Names[] = {"unknown", "inter", "rwd", "banner"};
    return Names[static_cast<int>(type)];
}

} // namespace Kwex::Tamber
