#pragma once
#include "engine/tasks/Task.h"
#include "framework/phone/ports/Ports.h"

namespace Kwex::Tamber {

enum class SignInStatus { Success, Cancelled, Failed };

/// The sign-in that the phone offers to games.
class IGameSignIn {
public:
    using Simulated = class SimulatedGameSignIn;

    virtual ~IGameSignIn() = default;
    virtual bool IsAvailable() const = 0;
    virtual bool IsAuthenticated() const = 0;

    /// Silently it succeeds only for a player who has agreed before.
    virtual Task<SignInStatus> Authenticate(bool silent) = 0;
    virtual std::string UserId() const = 0;

    /// A code that the backend exchanges for the player's identity. The task fails where the service does.
    virtual Task<std::string> RequestServerSideAccess(bool forceRefresh) = 0;
};

/// Its codes are "ACCOUNT:NUMBER", which the local backend takes. With VALDOR_SIGN_IN=ACCOUNT in the environment the player
/// has agreed before: start a fresh private folder with it to see an account recovered.
class SimulatedGameSignIn final : public SimulatedPort, public IGameSignIn {
public:
    SimulatedGameSignIn();

    bool IsAvailable() const override { return IsInstalled; }
    bool IsAuthenticated() const override { return IsSignedIn; }
    Task<SignInStatus> Authenticate(bool silent) override;
    std::string UserId() const override { return IsSignedIn ? Account : ""; }
    Task<std::string> RequestServerSideAccess(bool forceRefresh) override;

    std::string Account = "desktop";
    bool IsInstalled = true;
    bool HasAgreed = false;
    SignInStatus Answer = SignInStatus::Success; // of the player, when asked
    bool RefusesAccess = false;

private:
    bool IsSignedIn = false;
    int Codes = 0;
};

} // namespace Kwex::Tamber
