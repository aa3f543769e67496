#include "framework/phone/firebase/CrashlyticsManager.h"

#include "engine/base/Console.h"
#include "engine/base/Text.h"
#include "engine/base/UncaughtErrors.h"
#include "framework/phone/firebase/FirebaseManager.h"
#include "framework/phone/ports/CrashReports.h"
#include "framework/utilities/FullTimeText.h"

namespace Kwex::Tamber {

namespace {

/// The console has it already, so it goes to this sink alone.
void TakeUncaughtError(const std::exception_ptr& error)
{
    if (const Ref<CrashlyticsManager> sink = Logger::Instance()->GetLoggerSink<CrashlyticsManager>())
        sink->E(MessageOf(error), error, {});
}

} // namespace

CrashlyticsManager::CrashlyticsManager(IFirebaseManager& firebase)
{
    WhenFirebaseAndUserAreKnown(
        firebase, [self = Ref(this)](bool isRunning, const std::string& userId) { self->EndBuffering(isRunning, userId); });
    Logger::Instance()->RegisterLoggerSink(Ref(this));
    ObserveUncaughtErrors(TakeUncaughtError);
}

std::string CrashlyticsManager::TruncateString(std::string_view log)
{
    constexpr std::size_t Longest = 1500;
    constexpr std::string_view Cut = "[...]";
    if (log.size() < Longest || Utf16Length(log) < Longest)
        return std::string(log);
    return std::string(Utf16Prefix(log, Longest - Cut.size())).append(Cut);
}

void CrashlyticsManager::SetCustomKey(const std::string& key, const std::string& value)
{
    GetPort<ICrashReports>()->SetCustomKey(key, value);
}

void CrashlyticsManager::SetAllCustomKeys(const std::map<std::string, std::string>& collectionValues)
{
    for (const auto& [key, value] : collectionValues)
        SetCustomKey(key, value);
}

void CrashlyticsManager::Take(std::string_view line, const std::exception_ptr& error, std::string_view about)
{
    if (!Scheduler::Exists())
        return; // the logger outlives the engine
    std::string text = TruncateString(line);
    if (!about.empty())
        text.append(": ").append(about);
    const std::lock_guard lock(Mutex);
    if (Enabled)
        Post(std::move(text), error);
    else if (Logs)
        Logs->push_back({Clock::UtcNow(), std::move(text), error});
}

void CrashlyticsManager::EndBuffering(bool isRunning, const std::string& userId)
{
    if (isRunning)
        GetPort<ICrashReports>()->SetUserId(userId);
    const std::lock_guard lock(Mutex);
    Enabled = isRunning;
    if (const auto waiting = std::exchange(Logs, std::nullopt); waiting && isRunning)
        for (const LogObj& entry : *waiting)
            Post(FullTimeText(entry.Time) + "Z " + entry.Line, entry.Error);
}

void CrashlyticsManager::Post(std::string text, const std::exception_ptr& error)
{
    Scheduler::Current().Queue.Post([text = std::move(text), error] {
        try {
            const Ref<ICrashReports> reports = GetPort<ICrashReports>();
            reports->Log(text);
            if (error)
                reports->RecordException(error);
        } catch (const std::exception& failure) {
            Console::Warning(failure.what()); // logged or reported, it would come here again, and so on for ever
        }
    });
}

} // namespace Kwex::Tamber
