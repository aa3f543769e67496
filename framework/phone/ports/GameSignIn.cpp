#include "framework/phone/ports/GameSignIn.h"

#include "engine/tasks/Tasks.h"

#include <cstdlib>

namespace Kwex::Tamber {

SimulatedGameSignIn::SimulatedGameSignIn()
{
    const char* const account = std::getenv("VALDOR_SIGN_IN");
    if (!account || !*account)
        return;
    Account = account;
    HasAgreed = true;
}

Task<SignInStatus> SimulatedGameSignIn::Authenticate(bool silent)
{
    Note(silent ? "sign in silently" : "ask to sign in");
    co_await NextPost();
    if (!IsInstalled || (silent && !HasAgreed))
        co_return SignInStatus::Failed;
    if (!HasAgreed && Answer != SignInStatus::Success)
        co_return Answer;
    HasAgreed = true;
    IsSignedIn = true;
    co_return SignInStatus::Success;
}

Task<std::string> SimulatedGameSignIn::RequestServerSideAccess(bool forceRefresh)
{
    co_await NextPost();
    if (!IsSignedIn || RefusesAccess)
        throw InvalidOperationError("The sign-in service gave no access.");
    if (forceRefresh)
        Codes++;
    co_return Account + ":" + std::to_string(Codes);
}

} // namespace Kwex::Tamber
