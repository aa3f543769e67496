#include "framework/phone/social/FacebookService.h"

#include "engine/base/Text.h"
#include "framework/api/IApiCaller.h"
#include "framework/logging/Log.h"
#include "framework/phone/ports/SocialNetwork.h"
#include "framework/utilities/TextForms.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

constexpr ServiceEndPointCode FacebookAudit{FacebookServiceCode::Audit, "facebook/audit"};

struct FacebookPermission {
    bool FacebookPermissions::* IsWanted;
    const char* Name;
    const char* Field; // of the Graph's user
};

constexpr FacebookPermission ExtraPermissions[] = {
    {&FacebookPermissions::GamingUserPicture, "gaming_user_picture", "picture"},
    {&FacebookPermissions::Email, "email", "email"},
    {&FacebookPermissions::UserFriends, "user_friends", "friends"},
};

std::vector<std::string> WithExtras(
    std::vector<std::string> words, const FacebookPermissions& wanted, const char* FacebookPermission::* word)
{
    for (const FacebookPermission& permission : ExtraPermissions)
        if (wanted.*permission.IsWanted)
            words.emplace_back(permission.*word);
    return words;
}

struct FacebookAuditEvent {
    static void Describe(TypeBuilder<FacebookAuditEvent>& type)
    {
        type.Name("Kwex.Tamber.Plugins.Facebook.Service.Model.FacebookAuditEvent");
        type.Member("Query", &FacebookAuditEvent::Query);
        type.Member("Json", &FacebookAuditEvent::Answer);
        type.Member("Success", &FacebookAuditEvent::Success);
        type.Member("Obfuscate", &FacebookAuditEvent::Obfuscate);
    }

    std::string Query;
    std::optional<std::string> Answer;
    bool Success = false;
    std::vector<std::string> Obfuscate;
};

FacebookLoginResponse LimitedUser(const std::optional<NetworkProfile>& profile, std::string authToken = {})
{
    if (!profile || IsBlank(profile->UserId))
        return {FacebookLoginResult::Error};
    FacebookUser user(profile->UserId, profile->Name, profile->ImageUrl);
    user.Email = profile->Email;
    user.LoginType = FacebookUserLoginType::LimitedLogin;
    user.AuthToken = std::move(authToken);
    for (const std::string& id : profile->FriendIds)
        user.FriendsList.emplace_back(id);
    return {FacebookLoginResult::Success, std::move(user)};
}

} // namespace

bool FacebookService::FacebookConnected() const
{
    return GetPort<ISocialNetwork>()->IsLoggedIn();
}

Task<FacebookLoginResponse> FacebookService::Initialize(std::string nonce, FacebookPermissions permissions, bool enableAudit)
{
    if (IsInitialized)
        throw InvalidOperationError("FacebookManager já foi inicializado!");
    if (IsBlank(nonce))
        throw ArgumentError("Nonce (unique name) nao pode ser nulo ou vazio. (Parameter 'nonce')");
    IsInitialized = true;
    Nonce = std::move(nonce);
    AuditEnabled |= enableAudit;
    Permissions = permissions;

    const Ref<ISocialNetwork> network = GetPort<ISocialNetwork>();
    if (!network->IsInitialized()) {
        co_await network->Initialize();
        network->ActivateApp();
        Log::I(this, fmt::format("Usando AppId: [{}]", network->AppId()));
        Log::I(this, fmt::format("FacebookConnected: [{}]", FlagText(FacebookConnected())));
    }
    if (!FacebookConnected())
        co_return FacebookLoginResponse();
    co_return co_await RetrieveUser();
}

Task<FacebookLoginResponse> FacebookService::Login()
{
    if (FacebookConnected())
        co_return co_await RetrieveUser();
    const Ref<ISocialNetwork> network = GetPort<ISocialNetwork>();
    const bool mayBeLimited = network->OffersLimitedLogin();
    NetworkLoginRequest request{WithExtras({"gaming_profile"}, Permissions, &FacebookPermission::Name)};
    if (mayBeLimited) {
        request.IsLimited = IsLimited;
        request.Nonce = Nonce;
    }
    const NetworkLogin login = co_await network->LogIn(std::move(request));
    if (!IsBlank(login.Error))
        co_return FacebookLoginResponse{FacebookLoginResult::Error};
    if (login.Cancelled)
        co_return FacebookLoginResponse{FacebookLoginResult::Cancelled};
    if (login.AccessToken.empty() && login.AuthenticationToken.empty()) {
        Log::E(this, InvalidOperationError("Invalid Facebook tokens"));
        co_return FacebookLoginResponse{FacebookLoginResult::InvalidToken};
    }
    IsLimited = mayBeLimited && login.AccessToken.empty();
    if (IsLimited)
        co_return LimitedUser(network->CurrentProfile(), login.AuthenticationToken);
    co_return co_await GetUser(login.AccessToken, login.AuthenticationToken);
}

void FacebookService::Logout()
{
    GetPort<ISocialNetwork>()->LogOut();
}

Task<FacebookLoginResponse> FacebookService::RetrieveUser()
{
    const Ref<ISocialNetwork> network = GetPort<ISocialNetwork>();
    const std::string accessToken = co_await network->RefreshAccessToken();
    IsLimited = accessToken.empty();
    if (IsLimited)
        co_return LimitedUser(network->CurrentProfile());
    co_return co_await GetUser(accessToken, "");
}

Task<FacebookLoginResponse> FacebookService::GetUser(std::string accessToken, std::string authToken)
{
    const std::string query = "/me?fields=" + Join(WithExtras({"name", "id"}, Permissions, &FacebookPermission::Field), ",");
    const GraphResult result = co_await GetPort<ISocialNetwork>()->Get(query);
    if (AuditEnabled)
        Audit(query, result).Forget();
    if (!IsBlank(result.Error))
        co_return FacebookLoginResponse{FacebookLoginResult::Error};
    FacebookUser user = FacebookUser::FromGraph(result.Json);
    user.AccessToken = std::move(accessToken);
    user.AuthToken = std::move(authToken);
    co_return FacebookLoginResponse{FacebookLoginResult::Success, std::move(user)};
}

Task<> FacebookService::Audit(std::string query, GraphResult result)
{
    const FacebookAuditEvent event{query, result.Json.empty() ? std::nullopt : std::optional(result.Json), IsBlank(result.Error)};
    const ApiResponse response = co_await ApiCaller->Call(FacebookAudit, HttpData().AddField("input", event), WithToken::No);
    if (response.Fail())
        Log::I(this, "[Facebook Audit] Failed to send data.");
}

} // namespace Kwex::Tamber
