#pragma once

namespace Kwex::Valdor {

/// The phase of a round as this client shows it, which trails the server's.
enum class LocalGameState { Connecting, Intro, Active, EndGame };

} // namespace Kwex::Valdor
