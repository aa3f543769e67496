#include "backend/api/Api.h"
#include "backend/world/Wire.h"

namespace Kwex::Backend {

namespace {

json::object PlayerRegister(const Player& player)
{
    return {{"Id", player.Id.ToString()}, {"DateCreated", player.Created.ToString()}, {"Token", player.Token.ToString()}};
}

// There is no sign-in service to ask here, so the code itself must be the proof: the account's secret, a colon and anything.
std::string GoogleAccountOf(const std::string& authCode)
{
    const Guid secret = Guid::Parse(authCode.substr(0, authCode.find(':'))).value_or(Guid());
    return secret.IsEmpty() ? "" : secret.ToString();
}

// Repeatable, since the answer may get lost after the account was made.
json::value Register(Call& call)
{
    const Guid device = call.Fields.Id("deviceId");
    if (const Player* const known = call.World.FindWith(&Player::Device, device))
        return PlayerRegister(*known);
    call.Caller = &call.World.Register(device);
    return PlayerRegister(*call.Caller);
}

json::value Login(Call&, Player& player)
{
    return PlayerRegister(player);
}

json::value Recover(Call& call)
{
    const Guid token = call.Fields.Id("recoveryToken");
    const Player* const player = token.IsEmpty()
        ? call.World.FindWith(&Player::GoogleAccount, GoogleAccountOf(call.Fields.Text("gpgAuthCode")))
        : call.World.FindWith(&Player::Token, token);
    return player ? PlayerRegister(*player) : json::value();
}

// Repeatable too: a token that nobody has any more is what was asked for.
json::value EraseData(Call& call)
{
    if (call.Caller)
        call.World.Erase(call.Caller->Id);
    else if (!call.Fields.Has("token"))
        throw Refusal("The token is missing.", Status::AuthenticationError);
    return nullptr;
}

json::value LinkGoogle(Call& call, Player& player)
{
    const std::string account = GoogleAccountOf(call.Fields.Text("authCode"));
    if (account.empty())
        throw Refusal("The auth code names no account.");
    const Player* const owner = call.World.FindWith(&Player::GoogleAccount, account);
    json::object answer{{"Conflict", nullptr}, {"FirstConnected", !owner}, {"AccountAlreadyLinked", owner != nullptr}};
    if (!owner) {
        player.GoogleAccount = account;
        call.World.ChangedQuietly(player);
    } else if (owner != &player) {
        json::object conflict = Wire::PlayerBasic(call.World, *owner);
        conflict["DateCreated"] = owner->Created.ToString();
        conflict["Token"] = owner->Token.ToString();
        answer["Conflict"] = conflict;
    }
    return answer;
}

// An unknown token gets no consent screen: the login that follows tells what is wrong.
json::value GetConsent(Call& call)
{
    const bool show
        = call.Caller ? call.Caller->AcceptedConsent < call.World.Content.Settings.ConsentVersion : !call.Fields.Has("token");
    return {
        {"ConsentUrl", Wire::PageUrl(call.World, "consent", call.Language)},
        {"ConsentUrlUpdate", Wire::PageUrl(call.World, "consent-update", call.Language)},
        {"TermsOfServiceUrl", Wire::PageUrl(call.World, "terms", call.Language)},
        {"PrivacyPolicyUrl", Wire::PageUrl(call.World, "privacy", call.Language)},
        {"GoogleCmpEnabled", false},
        {"Show", show},
    };
}

json::value AcceptConsent(Call& call, Player& player)
{
    player.AcceptedConsent = call.World.Content.Settings.ConsentVersion;
    call.World.ChangedQuietly(player);
    return nullptr;
}

// Reports are only checked; the switch "requests" shows them.
json::value Audit(Call& call)
{
    call.Fields.Nested("input");
    return nullptr;
}

} // namespace

void AddAccountCalls(Api& api)
{
    api.Add("player/register", Register);
    api.Add("player/login", Login);
    api.Add("player/recover", Recover);
    api.Add("player/erasedata", EraseData);
    api.Add("social/linkGoogle", LinkGoogle);
    api.Add("consent/get", GetConsent);
    api.Add("consent/accept", AcceptConsent);
    api.Add("facebook/audit", Audit);
}

} // namespace Kwex::Backend
