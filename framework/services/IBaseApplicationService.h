#pragma once
#include "engine/tasks/Task.h"
#include "framework/services/IService.h"

#include <source_location>
#include <string>

namespace Kwex::Tamber {

class IPauseListener {
public:
    virtual ~IPauseListener() = default;
    virtual Task<> DidPause() = 0;
    virtual Task<> DidResume() = 0;
};

/// Pause and resume are not passed on while one of these is held and has not been unskipped.
class ISkipPauseKey {
public:
    virtual ~ISkipPauseKey() = default;
    virtual void Unskip() = 0;

    /// Who took it, and whether it still holds.
    virtual std::string ToString() const = 0;
};

/// What the application object does for its service.
class IBaseApplicationServiceHandler {
public:
    virtual ~IBaseApplicationServiceHandler() = default;
    virtual void ResetApp() = 0;
    virtual void OnMessageReceived(const std::string& message) = 0;
    virtual void OnNeedToUpdateApp() = 0;
    virtual void OpenUrl(const std::string& url) = 0;
    virtual void InvalidPlayer() = 0;
    virtual void AppInMaintenance() = 0;
    virtual void RegisterPauseListener(Ref<IPauseListener> listener) = 0;
    virtual void UnRegisterPauseListener(Ref<IPauseListener> listener) = 0;
    [[nodiscard]] virtual Ref<ISkipPauseKey> SkipPause(std::source_location caller = std::source_location::current()) = 0;
    virtual void SkipPauseOnce(std::source_location caller = std::source_location::current()) = 0;
};

/// The way from anywhere to what concerns the whole application.
class IBaseApplicationService : public virtual IService {
public:
    /// "v1.2.3 (45)"
    virtual std::string GetVersionAndBuildNumber() const = 0;

    virtual void ResetApp() = 0;
    virtual void OpenUrl(const std::string& url) = 0;
    virtual void RegisterPauseListener(Ref<IPauseListener> listener) = 0;
    virtual void UnRegisterPauseListener(Ref<IPauseListener> listener) = 0;

    /// The application holds the key only weakly: one that is dropped skips nothing.
    [[nodiscard]] virtual Ref<ISkipPauseKey> SkipPause(std::source_location caller = std::source_location::current()) = 0;

    /// Until the next resume.
    virtual void SkipPauseOnce(std::source_location caller = std::source_location::current()) = 0;
};

} // namespace Kwex::Tamber
