#pragma once
#include "engine/tasks/Task.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class GameContent;

/// Reports the offer where there is one, so ask when it is about to be shown or taken.
bool CanOfferAdvertSpin();

// These give the prize, or null where there was no spin to take, the advert was closed early, or the call has failed.

/// Ask CanOfferAdvertSpin first.
Task<Ref<GameContent>> SpinForAdvert();

/// For an advert where one is on offer; otherwise the free spin, if it is due.
Task<Ref<GameContent>> TakeDailySpin();

} // namespace Kwex::Valdor
