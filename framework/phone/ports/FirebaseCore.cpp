/*
 * Simulates the check of Firebase's dependencies: the value of Dependencies after the wait decides
 * between true, false and a throw.
 */
#include "framework/phone/ports/FirebaseCore.h"

#include "engine/tasks/Tasks.h"

namespace Kwex::Tamber {

Task<bool> SimulatedFirebaseCore::CheckAndFixDependencies()
{
    co_await NextPost();
    if (Dependencies == Check::Fails)
        throw InvalidOperationError("The check of Firebase's dependencies failed.");
    co_return Dependencies == Check::Available;
}

} // namespace Kwex::Tamber
