#pragma once
#include "framework/phone/ports/Ports.h"

namespace Kwex::Tamber {

/// What a report tells besides the crash itself.
class ICrashReports {
public:
    using Simulated = class SimulatedCrashReports;

    virtual ~ICrashReports() = default;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void SetCustomKey(const std::string& key, const std::string& value) = 0;
    virtual void Log(const std::string& line) = 0;

    /// An error that the program has outlived.
    virtual void RecordException(const std::exception_ptr& error) = 0;
};

/// Hands it all to the CrashRecorder, which writes a report if the process crashes.
class SimulatedCrashReports final : public SimulatedPort, public ICrashReports {
public:
    void SetUserId(const std::string& userId) override;
    void SetCustomKey(const std::string& key, const std::string& value) override;
    void Log(const std::string& line) override;
    void RecordException(const std::exception_ptr& error) override;

    std::deque<std::string> Lines; // the latest thousand; too many for the journal
    bool Fails = false;

private:
    void UpdateHeading() const;

    std::string UserId;
    std::map<std::string, std::string> Keys;
};

} // namespace Kwex::Tamber
