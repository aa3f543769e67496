#pragma once
#include <filesystem>
#include <string_view>

/// Leaves a readable report when the process crashes: who played, where it happened, and the last lines of the log. All that the
/// report needs is set aside beforehand, as a crashed process can't be trusted with the heap or a lock. For the main thread.
namespace Kwex::Tamber::CrashRecorder {

inline constexpr std::size_t MostReports = 10;

/// From now on a crash writes "crash-SECONDS-PROCESS.txt" there, and then ends the process as it would have.
void Install(const std::filesystem::path& folder);

void SetHeading(std::string_view text);
void AddLine(std::string_view line);

} // namespace Kwex::Tamber::CrashRecorder
