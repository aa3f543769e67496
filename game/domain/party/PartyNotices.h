/*
 * Holds two small party messages: the outcome of trying to join, and an invitation carrying its
 * sender and the party's code.
 */
#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

enum class PartyJoinResponseStatus { Unknown, Ok, NotFound, Full, InGame, VersionMismatch, LanguageMismatch };
void Describe(TypeBuilder<PartyJoinResponseStatus>& type);

class PartyJoinResponse : public Shared {
public:
    static void Describe(TypeBuilder<PartyJoinResponse>& type);

    // Leaves Status at Unknown, which is distinct from every real outcome.
    PartyJoinResponse() = default;
    explicit PartyJoinResponse(PartyJoinResponseStatus status);

    PartyJoinResponseStatus Status = PartyJoinResponseStatus::Unknown;
};

class PartyInviteNotification : public Shared {
public:
    // The only constructor with values, so sender and code are given together.
    PartyInviteNotification(Guid senderId, std::string partyCode);

    Guid SenderId;
    std::string PartyCode;
};

} // namespace Kwex::Valdor
