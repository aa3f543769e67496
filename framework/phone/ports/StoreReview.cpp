#include "framework/phone/ports/StoreReview.h"

#include "engine/tasks/Tasks.h"

namespace Kwex::Tamber {

Task<bool> SimulatedStoreReview::RequestReviewFlow()
{
    co_await NextPost();
    co_return !RefusesFlow;
}

Task<> SimulatedStoreReview::LaunchReviewFlow()
{
    Note("ask for a review");
    co_await NextPost();
}

} // namespace Kwex::Tamber
