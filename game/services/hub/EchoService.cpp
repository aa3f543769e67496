/*
 * Registers for the hub's echo messages and sends echo requests, without waiting for the outcome
 * of a send.
 */
#include "game/services/hub/EchoService.h"

namespace Kwex::Valdor {

void EchoService::RegisterHub()
{
    GetService<ISignalRService>()->RegisterHub<IEchoHub>(Ref(this));
}

void EchoService::EchoRequest(std::string message)
{
    GetService<ISignalRService>()->Send(Wire::EchoRequest{std::move(message)}).Forget();
}

} // namespace Kwex::Valdor
