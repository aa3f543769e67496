#include "framework/phone/firebase/FirebaseManager.h"

#include "engine/base/Console.h"
#include "engine/base/Text.h"
#include "framework/logging/Log.h"
#include "framework/phone/ports/FirebaseCore.h"

namespace Kwex::Tamber {

namespace {

constexpr const char* StatusNames[] = {"Unknown", "NotInitialized", "Initializing", "Initialized", "InitializationFailed"};

void TellEach(const auto& listeners, const auto&... arguments)
{
    for (const auto& listener : listeners)
        Guard([&] { listener(arguments...); });
}

} // namespace

Task<> FirebaseManager::Initialize()
{
    if (Status != FirebaseStatus::NotInitialized) {
        Log::I(this, std::string("FirebaseManager already initialized. Status: ") + StatusNames[static_cast<int>(Status)]);
        co_return;
    }
    Status = FirebaseStatus::Initializing;
    Log::I(this, "App Id: " + ProjectId);
    TellEach(PreInitializeListeners);

    const bool isAvailable = co_await CheckDependencies();
    if (!isAvailable)
        Log::I(this, "Firebase Initialization Failed");
    Status = isAvailable ? FirebaseStatus::Initialized : FirebaseStatus::InitializationFailed;
    TellEach(std::exchange(OnInitializedListeners, {}), Status);
}

Task<> FirebaseManager::InitializeAndCall(std::function<void()> callback)
{
    co_await Initialize();
    callback();
}

Task<bool> FirebaseManager::CheckDependencies()
{
    try {
        co_return co_await GetPort<IFirebaseCore>()->CheckAndFixDependencies();
    } catch (const Error&) {
        Log::E(this, std::current_exception());
        co_return false;
    }
}

void FirebaseManager::SetUserId(const std::string& userId)
{
    TellEach(UserIdSetupListeners, userId);
}

void FirebaseManager::TakeDown()
{
    TellEach(TakeDownListeners);
}

void FirebaseManager::AddInitializeListener(std::function<void(FirebaseStatus)> listener)
{
    RequireNotInitialized();
    OnInitializedListeners.push_back(std::move(listener));
}

void FirebaseManager::AddUserIdSetupListener(std::function<void(const std::string&)> listener)
{
    RequireNotInitialized();
    UserIdSetupListeners.push_back(std::move(listener));
}

void FirebaseManager::AddPreInitializeListener(std::function<void()> listener)
{
    RequireNotInitialized();
    PreInitializeListeners.push_back(std::move(listener));
}

void FirebaseManager::AddTakeDownListener(std::function<void()> listener)
{
    RequireNotInitialized();
    TakeDownListeners.push_back(std::move(listener));
}

void FirebaseManager::SetDebugLogLevel()
{
    GetPort<IFirebaseCore>()->SetDebugLogLevel();
}

void FirebaseManager::RequireNotInitialized() const
{
    if (Status != FirebaseStatus::NotInitialized)
        throw InvalidOperationError("status != NotInitialized");
}

void WhenFirebaseAndUserAreKnown(
    IFirebaseManager& firebase, std::function<void(bool isRunning, const std::string& userId)> decide)
{
    struct Facts {
        void Check() const
        {
            if (Status != FirebaseStatus::Unknown && !IsBlank(UserId))
                Decide(Status != FirebaseStatus::InitializationFailed, UserId);
        }

        std::function<void(bool, const std::string&)> Decide;
        FirebaseStatus Status = FirebaseStatus::Unknown;
        std::string UserId;
    };

    const auto facts = std::make_shared<Facts>(Facts{std::move(decide)});
    firebase.AddInitializeListener([facts](FirebaseStatus status) {
        facts->Status = status;
        facts->Check();
    });
    firebase.AddUserIdSetupListener([facts](const std::string& userId) {
        facts->UserId = userId;
        facts->Check();
    });
}

} // namespace Kwex::Tamber
