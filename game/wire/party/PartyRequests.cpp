#include "game/wire/party/PartyRequests.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor::Wire {

void BaseLocalizedRequest::Describe(TypeBuilder<BaseLocalizedRequest>& type)
{
    type.Name("Kwex.Valdor.Wire.BaseLocalizedRequest");
    type.Member("AppVersion", &BaseLocalizedRequest::AppVersion);
    type.Member("Region", &BaseLocalizedRequest::Region);
    type.Member("Lang", &BaseLocalizedRequest::Lang);
    type.Member("Country", &BaseLocalizedRequest::Country);
}

void PartyPlayerJoin::Describe(TypeBuilder<PartyPlayerJoin>& type)
{
    type.Name("Kwex.Valdor.Wire.PartyPlayerJoin");
    // Brings in the version, region, language and country, which nothing else in this method
    // mentions.
    type.Base<BaseLocalizedRequest>();
    type.Member("Code", &PartyPlayerJoin::Code);
}

void PartyPlayerLeave::Describe(TypeBuilder<PartyPlayerLeave>& type)
{
    type.Name("Kwex.Valdor.Wire.PartyPlayerLeave");
}

// Ready and not ready are two separate requests without data, not one request with a flag.
void PartyPlayerReady::Describe(TypeBuilder<PartyPlayerReady>& type)
{
    type.Name("Kwex.Valdor.Wire.PartyPlayerReady");
}

void PartyPlayerNotReady::Describe(TypeBuilder<PartyPlayerNotReady>& type)
{
    type.Name("Kwex.Valdor.Wire.PartyPlayerNotReady");
}

void PartyPlayerKick::Describe(TypeBuilder<PartyPlayerKick>& type)
{
    type.Name("Kwex.Valdor.Wire.PartyPlayerKick");
    type.Member("KickedPlayerId", &PartyPlayerKick::KickedPlayerId);
}

void PartyUpdateRequest::Describe(TypeBuilder<PartyUpdateRequest>& type)
{
    type.Name("Kwex.Valdor.Wire.PartyUpdateRequest");
    // The request adds no field of its own, so the inherited ones are all it carries.
    type.Base<BaseLocalizedRequest>();
}

void PartySetMatchMode::Describe(TypeBuilder<PartySetMatchMode>& type)
{
    type.Name("Kwex.Valdor.Wire.PartySetMatchMode");
    // Sends the mode as text, the same form in which PartyUpdate receives it.
    type.Member("MatchMode", &PartySetMatchMode::MatchMode);
}

void PlayerInvite::Describe(TypeBuilder<PlayerInvite>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInvite");
    type.Member("FriendId", &PlayerInvite::FriendId);
    type.Member("PartyCode", &PlayerInvite::PartyCode);
}

} // namespace Kwex::Valdor::Wire
