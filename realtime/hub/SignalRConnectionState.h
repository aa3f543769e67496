/*
 * Names the four states that a hub connection can have.
 */
#pragma once

namespace Kwex::Realtime {

enum class SignalRConnectionState { Disconnected, Connected, Connecting, Reconnecting };

} // namespace Kwex::Realtime
