/*
 * Plays a social network whose answers are the fields set beforehand, each given after a wait.
 */
#include "framework/phone/ports/SocialNetwork.h"

#include "engine/base/Text.h"
#include "engine/tasks/Tasks.h"

namespace Kwex::Tamber {

Task<> SimulatedSocialNetwork::Initialize()
{
    co_await NextPost();
    HasStarted = true;
}

Task<NetworkLogin> SimulatedSocialNetwork::LogIn(NetworkLoginRequest request)
{
    Note((request.IsLimited ? "facebook, limited, asks for " : "facebook asks for ") + Join(request.Permissions, ","));
    co_await NextPost();
    // Either token will do. The default Login has neither, so a cancelled attempt also ends an
    // earlier sign-in.
    IsSignedIn = !Login.AccessToken.empty() || !Login.AuthenticationToken.empty();
    co_return Login;
}

Task<std::string> SimulatedSocialNetwork::RefreshAccessToken()
{
    co_await NextPost();
    co_return Login.AccessToken;
}

Task<GraphResult> SimulatedSocialNetwork::Get(std::string query)
{
    Note("facebook " + query);
    co_await NextPost();
    co_return Graph;
}

} // namespace Kwex::Tamber
