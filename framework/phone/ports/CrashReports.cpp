/*
 * Keeps the CrashRecorder up to date with what a report should tell: log lines one by one, user
 * and keys as a heading that is rebuilt whole at each change. Errors that the program outlives go
 * only to the journal.
 */
#include "framework/phone/ports/CrashReports.h"

#include "framework/phone/desktop/CrashRecorder.h"

namespace Kwex::Tamber {

void SimulatedCrashReports::SetUserId(const std::string& userId)
{
    Note("crash reports are for " + userId);
    UserId = userId;
    UpdateHeading();
}

void SimulatedCrashReports::SetCustomKey(const std::string& key, const std::string& value)
{
    Keys[key] = value;
    UpdateHeading();
}

void SimulatedCrashReports::Log(const std::string& line)
{
    constexpr std::size_t MostLines = 1000;
    if (Fails)
        throw InvalidOperationError("The crash reporter refused a line.");
    // Makes room first: the 1001st line drives out the first.
    if (Lines.size() == MostLines)
        Lines.pop_front();
    Lines.push_back(line);
    CrashRecorder::AddLine(line);
}

void SimulatedCrashReports::RecordException(const std::exception_ptr& error)
{
    Note("non-fatal " + MessageOf(error));
}

void SimulatedCrashReports::UpdateHeading() const
{
    std::string heading = "User: " + UserId + "\n";
    for (const auto& [key, value] : Keys)
        heading += key + ": " + value + "\n";
    CrashRecorder::SetHeading(heading);
}

} // namespace Kwex::Tamber
