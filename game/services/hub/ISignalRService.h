#pragma once
#include "realtime/hub/IBaseSignalRService.h"

namespace Kwex::Valdor {

using Realtime::HubMethods;
using Realtime::IHubListener;
using Realtime::SignalRConnectionState;

/// The game's one connection to the hub. To receive messages, see IHubListener, and register in SignalRService::Start.
class ISignalRService : public virtual Realtime::IBaseSignalRService {};

} // namespace Kwex::Valdor
