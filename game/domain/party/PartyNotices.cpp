#include "game/domain/party/PartyNotices.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<PartyJoinResponseStatus>& type)
{
    type.Name("Kwex.Valdor.PartyJoinResponseStatus");
    type.Value("Unknown", PartyJoinResponseStatus::Unknown);
    type.Value("Ok", PartyJoinResponseStatus::Ok);
    type.Value("NotFound", PartyJoinResponseStatus::NotFound);
    type.Value("Full", PartyJoinResponseStatus::Full);
    type.Value("InGame", PartyJoinResponseStatus::InGame);
    type.Value("VersionMismatch", PartyJoinResponseStatus::VersionMismatch);
    type.Value("LanguageMismatch", PartyJoinResponseStatus::LanguageMismatch);
}

PartyJoinResponse::PartyJoinResponse(PartyJoinResponseStatus status) : Status(status) {}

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
