/*
 * Builds the answer to a request to join a party and the notice of an invitation, and describes
 * the answer's status by name. The invitation has no description of its own.
 */
#include "game/domain/party/PartyNotices.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

// Values are listed by hand, so a new status must be added here too.
void Describe(TypeBuilder<PartyJoinResponseStatus>& type)
{
    type.Name("Kwex.Valdor.PartyJoinResponseStatus");
    type.Value<PartyJoinResponseStatus::Unknown>();
    type.Value<PartyJoinResponseStatus::Ok>();
    type.Value<PartyJoinResponseStatus::NotFound>();
    type.Value<PartyJoinResponseStatus::Full>();
    type.Value<PartyJoinResponseStatus::InGame>();
    type.Value<PartyJoinResponseStatus::VersionMismatch>();
    type.Value<PartyJoinResponseStatus::LanguageMismatch>();
}

PartyJoinResponse::PartyJoinResponse(PartyJoinResponseStatus status) : Status(status) {}

// The code is taken by value and moved into the field, which spares a second copy.
PartyInviteNotification::PartyInviteNotification(Guid senderId, std::string partyCode)
    : SenderId(senderId), PartyCode(std::move(partyCode))
{
}

void PartyJoinResponse::Describe(TypeBuilder<PartyJoinResponse>& type)
{
    type.Name("Kwex.Valdor.Domain.PartyJoinResponse");
    type.Member("Status", &PartyJoinResponse::Status);
}

} // namespace Kwex::Valdor
