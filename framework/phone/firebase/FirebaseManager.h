#pragma once
#include "engine/tasks/Task.h"
#include "framework/services/IService.h"

#include <functional>
#include <string>
#include <vector>

namespace Kwex::Tamber {

enum class FirebaseStatus { Unknown, NotInitialized, Initializing, Initialized, InitializationFailed };

/// Starts Firebase, and tells its parts the outcome and who the player is.
class IFirebaseManager : public IPluginManager {
public:
    /// Only the first call does anything, and a later one doesn't wait for it. A failure is a status for the listeners.
    virtual Task<> Initialize() = 0;
    virtual void Initialize(std::function<void()> callback) = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void TakeDown() = 0;

    // Before Initialize. A listener's error is logged, and the others are told all the same.
    virtual void AddInitializeListener(std::function<void(FirebaseStatus)> listener) = 0;
    virtual void AddUserIdSetupListener(std::function<void(const std::string&)> listener) = 0;
    virtual void AddPreInitializeListener(std::function<void()> listener) = 0;
    virtual void AddTakeDownListener(std::function<void()> listener) = 0;
};

class FirebaseManager final : public Shared, public IFirebaseManager {
public:
    explicit FirebaseManager(std::string projectId) : ProjectId(std::move(projectId)) {}

    bool Supported() const override { return true; }
    Task<> Initialize() override;
    void Initialize(std::function<void()> callback) override { InitializeAndCall(std::move(callback)).Forget(); }
    void SetUserId(const std::string& userId) override;
    void TakeDown() override;
    void AddInitializeListener(std::function<void(FirebaseStatus)> listener) override;
    void AddUserIdSetupListener(std::function<void(const std::string&)> listener) override;
    void AddPreInitializeListener(std::function<void()> listener) override;
    void AddTakeDownListener(std::function<void()> listener) override;

    static void SetDebugLogLevel();

private:
    Task<> InitializeAndCall(std::function<void()> callback);
    Task<bool> CheckDependencies();
    void RequireNotInitialized() const;

    const std::string ProjectId;
    FirebaseStatus Status = FirebaseStatus::NotInitialized;
    std::vector<std::function<void(FirebaseStatus)>> OnInitializedListeners;
    std::vector<std::function<void(const std::string&)>> UserIdSetupListeners;
    std::vector<std::function<void()>> PreInitializeListeners;
    std::vector<std::function<void()>> TakeDownListeners;
};

/// For a part of Firebase that can work only with both facts. From when both are known, and again for each later user id,
/// `decide` hears whether Firebase runs.
void WhenFirebaseAndUserAreKnown(
    IFirebaseManager& firebase, std::function<void(bool isRunning, const std::string& userId)> decide);

} // namespace Kwex::Tamber
