/*
 * Simulates the store's review flow, with a card on screen if there is a player.
 */
#include "framework/phone/ports/StoreReview.h"

#include "engine/tasks/Tasks.h"
#include "framework/phone/desktop/PhoneSheet.h"

namespace Kwex::Tamber {

Task<bool> SimulatedStoreReview::RequestReviewFlow()
{
    co_await NextPost();
    co_return !RefusesFlow;
}

Task<> SimulatedStoreReview::LaunchReviewFlow()
{
    Note("ask for a review");
    if (IsOnScreen)
        Note("review " + co_await PhoneSheet::Open("templates/phone/ReviewCard.json").NextAnswer());
    // Awaited without a card too, so the flow never ends inside the call.
    co_await NextPost();
}

} // namespace Kwex::Tamber
