#pragma once
#include "engine/tasks/Task.h"
#include "framework/phone/ports/Ports.h"

#include <optional>

namespace Kwex::Tamber {

struct NetworkLoginRequest {
    std::vector<std::string> Permissions;

    // For the limited form.
    bool IsLimited = false; // the player is not to be tracked
    std::string Nonce;
};

struct NetworkLogin {
    std::string Error;
    bool Cancelled = false;

    // Secrets; empty where there is none.
    std::string AccessToken;
    std::string AuthenticationToken;
};

struct NetworkProfile {
    std::string UserId;
    std::string Name;
    std::string Email;
    std::string ImageUrl;
    std::vector<std::string> FriendIds;
};

struct GraphResult {
    std::string Json;
    std::string Error;
};

/// Facebook. A login lasts between runs.
class ISocialNetwork {
public:
    using Simulated = class SimulatedSocialNetwork;

    virtual ~ISocialNetwork() = default;
    virtual bool IsInitialized() const = 0;
    virtual Task<> Initialize() = 0;
    virtual void ActivateApp() = 0;
    virtual std::string AppId() const = 0;
    virtual bool IsLoggedIn() const = 0;

    /// Whether a login may be limited here, so that it must say whether it is.
    virtual bool OffersLimitedLogin() const = 0;
    virtual Task<NetworkLogin> LogIn(NetworkLoginRequest request) = 0;

    /// Empty for a limited login, which gives a profile and no more.
    virtual Task<std::string> RefreshAccessToken() = 0;
    virtual std::optional<NetworkProfile> CurrentProfile() const = 0;
    virtual Task<GraphResult> Get(std::string query) = 0;
    virtual void LogOut() = 0;
};

/// Signed out, and the player cancels when asked, unless steered.
class SimulatedSocialNetwork final : public SimulatedPort, public ISocialNetwork {
public:
    bool IsInitialized() const override { return HasStarted; }
    Task<> Initialize() override;
    void ActivateApp() override { Note("facebook is active"); }
    std::string AppId() const override { return "simulated"; }
    bool IsLoggedIn() const override { return IsSignedIn; }
    bool OffersLimitedLogin() const override { return HasLimitedLogin; }
    Task<NetworkLogin> LogIn(NetworkLoginRequest request) override;
    Task<std::string> RefreshAccessToken() override;
    std::optional<NetworkProfile> CurrentProfile() const override { return Profile; }
    Task<GraphResult> Get(std::string query) override;
    void LogOut() override { IsSignedIn = false; }

    bool IsSignedIn = false;
    bool HasLimitedLogin = false;
    NetworkLogin Login{.Cancelled = true};
    std::optional<NetworkProfile> Profile;
    GraphResult Graph{.Error = "Nobody is signed in."};

private:
    bool HasStarted = false;
};

} // namespace Kwex::Tamber
