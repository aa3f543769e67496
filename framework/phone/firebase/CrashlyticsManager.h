#pragma once
#include "engine/base/DateTime.h"
#include "framework/logging/Logger.h"
#include "framework/services/IService.h"

#include <map>

namespace Kwex::Tamber {

class IFirebaseManager;

class ICrashlyticsManager : public IPluginManager {
public:
    virtual void SetCustomKey(const std::string& key, const std::string& value) = 0;
    virtual void SetAllCustomKeys(const std::map<std::string, std::string>& collectionValues) = 0;
};

/// Feeds the crash reporter with the log, and with the errors that no caller caught, from any thread. Lines wait until Firebase
/// has started and the player is known; where it fails to start, nothing is ever written.
class CrashlyticsManager final : public Shared, public ICrashlyticsManager, public ILoggerSink {
public:
    /// Registers itself with the logger.
    explicit CrashlyticsManager(IFirebaseManager& firebase);

    /// To at most 1,500 characters, the last of which then say so.
    static std::string TruncateString(std::string_view log);

    bool Supported() const override { return true; }
    void SetCustomKey(const std::string& key, const std::string& value) override;
    void SetAllCustomKeys(const std::map<std::string, std::string>& collectionValues) override;
    void V(std::string_view, std::string_view) override {}
    void I(std::string_view line, std::string_view about) override { Take(line, nullptr, about); }
    void E(std::string_view line, const std::exception_ptr& error, std::string_view about) override { Take(line, error, about); }

private:
    struct LogObj {
        DateTime Time;
        std::string Line;
        std::exception_ptr Error;
    };

    void Take(std::string_view line, const std::exception_ptr& error, std::string_view about);
    void EndBuffering(bool isRunning, const std::string& userId);
    static void Post(std::string text, const std::exception_ptr& error);

    std::mutex Mutex; // also held while posting, which keeps the lines in order
    std::optional<std::vector<LogObj>> Logs{std::in_place};
    bool Enabled = false;
};

} // namespace Kwex::Tamber
