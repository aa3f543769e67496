#pragma once
#include "engine/tasks/Task.h"
#include "framework/services/IService.h"

namespace Kwex::Tamber {

enum class PlayGamesLoginResult { Unknown, Failed, Cancelled, Success };

struct PlayGamesResponse {
    PlayGamesLoginResult Result = PlayGamesLoginResult::Unknown;
    std::string AuthenticationCode; // a secret
    std::string UserId;
};

class PlayGamesNaoInstaladoException : public Error {
public:
    using Error::Error;
};

/// The sign-in with Play Games.
class IPlayGamesManager : public IPluginManager {
public:
    virtual bool PlayGamesAppInstalled() const = 0;
    virtual bool PlayGamesConnected() const = 0;
    virtual void Initialize() = 0;

    /// The task fails before Initialize, and where the app is missing and may not be installed.
    virtual Task<PlayGamesResponse> Login(bool installPlayGames, bool silent) = 0;
    virtual Task<std::string> GetNewServerAuthCode() = 0;
};

class PlayGamesManager final : public Shared, public IPlayGamesManager {
public:
    bool Supported() const override { return true; }
    bool PlayGamesAppInstalled() const override;
    bool PlayGamesConnected() const override;
    void Initialize() override { Initialized = true; }
    Task<PlayGamesResponse> Login(bool installPlayGames, bool silent) override;
    Task<std::string> GetNewServerAuthCode() override { return GetServerAuthCode(true); }
    Task<std::string> GetServerAuthCode(bool refresh);

private:
    bool Initialized = false;
};

} // namespace Kwex::Tamber
