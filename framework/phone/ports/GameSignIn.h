#pragma once
#include "engine/base/Guid.h"
#include "engine/tasks/Task.h"
#include "framework/phone/ports/Ports.h"

#include <filesystem>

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

/// Each player of this machine has an account, named like the player's folder. It is one random secret, made when the player
/// first agrees and kept beside that folder, so that it outlasts it; its codes are "SECRET:NUMBER".
class SimulatedGameSignIn final : public SimulatedPort, public IGameSignIn {
public:
    SimulatedGameSignIn();

    bool IsAvailable() const override { return IsInstalled; }
    bool IsAuthenticated() const override { return !Secret.IsEmpty(); }
    Task<SignInStatus> Authenticate(bool silent) override;
    std::string UserId() const override { return IsAuthenticated() ? Account : ""; }
    Task<std::string> RequestServerSideAccess(bool forceRefresh) override;

    /// Signs out. The next sign-in is to the account of that name, such as another player's.
    void ChangeAccount(const std::string& name);

    bool IsInstalled = true;
    SignInStatus Answer = SignInStatus::Success; // of the player, when asked
    bool RefusesAccess = false;

private:
    std::filesystem::path File() const;

    std::string Account;
    Guid Secret; // once signed in
    int Codes = 0;
};

} // namespace Kwex::Tamber
