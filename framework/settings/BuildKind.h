#pragma once

namespace Kwex::Tamber {

enum class BuildKind { Development, Staging, Release };

/// Chosen with CMake's VALDOR_BUILD_KIND.
inline constexpr BuildKind ThisBuild = BuildKind::VALDOR_BUILD_KIND;

/// Verbose lines and debug tools exist in development and staging builds only.
inline constexpr bool HasDeveloperTools = ThisBuild != BuildKind::Release;

} // namespace Kwex::Tamber
