#include "framework/phone/social/PlayGamesManager.h"

#include "framework/logging/Log.h"
#include "framework/phone/ports/GameSignIn.h"

namespace Kwex::Tamber {

bool PlayGamesManager::PlayGamesAppInstalled() const
{
    return GetPort<IGameSignIn>()->IsAvailable();
}

bool PlayGamesManager::PlayGamesConnected() const
{
    return GetPort<IGameSignIn>()->IsAuthenticated();
}

Task<PlayGamesResponse> PlayGamesManager::Login(bool installPlayGames, bool silent)
{
    if (!Initialized)
        throw InvalidOperationError("Login executado antes do Manager ser inicializado.");
    if (!installPlayGames && !PlayGamesAppInstalled())
        throw PlayGamesNaoInstaladoException("Nao é possivel fazer login sem ter instalado o PlayGamesApp. Faça a validação pela "
                                             "variável PlayGamesAppInstalled.");

    const Ref<IGameSignIn> signIn = GetPort<IGameSignIn>();
    const SignInStatus status = co_await signIn->Authenticate(silent);
    if (status == SignInStatus::Cancelled)
        co_return PlayGamesResponse{.Result = PlayGamesLoginResult::Cancelled};
    if (status == SignInStatus::Success) {
        try {
            std::string code = co_await GetServerAuthCode(false);
            co_return PlayGamesResponse{PlayGamesLoginResult::Success, std::move(code), signIn->UserId()};
        } catch (const Error&) {
            Log::E(this, std::current_exception());
        }
    }
    co_return PlayGamesResponse{.Result = PlayGamesLoginResult::Failed};
}

Task<std::string> PlayGamesManager::GetServerAuthCode(bool refresh)
{
    return GetPort<IGameSignIn>()->RequestServerSideAccess(refresh);
}

} // namespace Kwex::Tamber
