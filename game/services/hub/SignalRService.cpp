/*
 * Starts and stops the hub connection on behalf of the local player. Start gathers the address,
 * the token, the language, the application's version and the retry schedule, builds the connection
 * from them, lets the services register and then connects. The connecting and stopping themselves
 * are left to the base class.
 */
#include "game/services/hub/SignalRService.h"

#include "framework/locale/LocaleService.h"
#include "framework/services/VersionService.h"
#include "framework/settings/Settings.h"
#include "game/domain/player/AuthData.h"
#include "game/services/account/IAccountService.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/services/hub/EchoService.h"
#include "game/services/match/IMatchService.h"
#include "game/services/party/IPartyInviteService.h"
#include "realtime/hub/HubAddress.h"

namespace Kwex::Valdor {

using namespace Realtime;

Task<ServiceResponse> SignalRService::Start()
{
    const Ref<IAccountService> account = ServiceProvider->GetService<IAccountService>();
    CreateAndBuild(GetEnvUrl(), account->PlayerLocal()->AuthData->Token,
        ServiceProvider->GetService<Tamber::ILocaleService>()->Locale()->Language()->Code(),
        ServiceProvider->GetService<Tamber::IVersionService>()->Version()->CurrentApplicationVersion(), ReconnectionSchedule(),
        SignalRLogLevel::Information);

    // Done after the build and before the connect, so that a message pushed as soon as the hub is
    // up finds its handler.
    ServiceProvider->GetService<IEchoService>()->RegisterHub();
    ServiceProvider->GetService<IMatchService>()->RegisterHub();
    ServiceProvider->GetService<IFriendshipService>()->RegisterHub();
    ServiceProvider->GetService<IPartyInviteService>()->RegisterHub();
    account->RegisterHub();

    co_return co_await BaseSignalRService::Start(Wire::SignalRCode::Start);
}

Task<ServiceResponse> SignalRService::Stop()
{
    return BaseSignalRService::Stop(Wire::SignalRCode::Stop);
}

std::string SignalRService::GetEnvUrl() const
{
    const std::string& own = TamberSettings->HubHost;
    // A HubHost in the settings wins. Otherwise only the host is taken from BaseUrl: its port and
    // path are dropped, because the hub gets port 15000 and "/front" either way.
    const std::string host = own.empty() ? HubAddress::Parse(TamberSettings->BaseUrl).Host : own;
    return HubAddress{.Host = host, .Port = "15000", .Path = "/front"}.ToString();
}

SignalRReconnectionConfig SignalRService::ReconnectionSchedule()
{
    SignalRReconnectionConfig schedule{.ReconnectionDelay = {}, .KeepRetrying = true};
    // The delays before successive attempts: the first comes at once, then the wait doubles from 1
    // to 16 seconds, 31 seconds in all. KeepRetrying is set because the list alone would come to
    // an end.
    for (const int seconds : {0, 1, 2, 4, 8, 16})
        schedule.ReconnectionDelay.push_back(TimeSpan::FromSeconds(seconds));
    return schedule;
}

} // namespace Kwex::Valdor
