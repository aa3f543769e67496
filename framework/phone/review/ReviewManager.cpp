#include "framework/phone/review/ReviewManager.h"

#include "framework/phone/ports/StoreReview.h"

namespace Kwex::Tamber {

Task<> ReviewManager::ShowDialog()
{
    const Ref<IStoreReview> store = GetPort<IStoreReview>();
    if (co_await store->RequestReviewFlow())
        co_await store->LaunchReviewFlow();
}

} // namespace Kwex::Tamber
