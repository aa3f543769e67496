#pragma once

namespace Kwex::Valdor {

/// Whether there is no connection to the hub. The player is then told so, and once however often they tap. To be asked at a tap
/// whose request goes over the hub: it would be lost.
bool TellIfOffline();

} // namespace Kwex::Valdor
