#include "game/services/social/SocialService.h"

#include "engine/base/Type.h"
#include "framework/logging/Log.h"
#include "framework/phone/social/PlayGamesManager.h"
#include "game/services/Answers.h"
#include "game/services/account/IAccountService.h"

namespace Kwex::Valdor {

using namespace Tamber;

void Describe(TypeBuilder<SocialServiceType>& type)
{
    type.Name("Kwex.Valdor.SocialServiceType");
    type.Value<SocialServiceType::Unknown>();
    type.Value<SocialServiceType::Google>();
    type.Value<SocialServiceType::Apple>();
}

Ref<IPlayGamesManager> SocialService::PlayGames() const
{
    return GetPluginManager<IPlayGamesManager>();
}

Task<> SocialService::Init()
{
    ServiceType = SocialServiceType::Google;
    if (!PlayGames()->Supported())
        co_return;
    PlayGames()->Initialize();
    if (!PlayGames()->PlayGamesAppInstalled())
        co_return;
    Log::I(this, "GooglePlayGames: Silent Login");
    (void)co_await PlayGames()->Login(/*installPlayGames=*/false, /*silent=*/true);
}

Task<std::string> SocialService::GetNewServerAuthCode()
{
    if (!IsConnected())
        co_return "";
    co_return co_await PlayGames()->GetNewServerAuthCode();
}

bool SocialService::IsConnected() const
{
    return PlayGames()->Supported() && PlayGames()->PlayGamesConnected();
}

Task<ServiceResponseOf<Ref<IPlayerSocialConnect>>> SocialService::Login()
{
    using Response = ServiceResponseOf<Ref<IPlayerSocialConnect>>;
    if (PlayGames()->Supported()) {
        const PlayGamesResponse signIn = co_await PlayGames()->Login(/*installPlayGames=*/true, /*silent=*/false);
        if (signIn.Result == PlayGamesLoginResult::Success)
            co_return co_await GetService<IAccountService>()->LinkGoogleAccount();
        if (signIn.Result == PlayGamesLoginResult::Cancelled)
            co_return Response::CreateSuccessEmptyServiceResponse(nullptr, EndPoints::Social_PlayGames_Login);
    }
    co_return Response::CreateFailEmptyServiceResponse(nullptr, EndPoints::Social_PlayGames_Login);
}

std::string SocialService::GetConnectionName() const
{
    return NameOf(ServiceType);
}

} // namespace Kwex::Valdor
