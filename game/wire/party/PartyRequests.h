/*
 * Declares the requests about the party and ties each concrete one to a SignalRCode. The code is a
 * static constant named RequestCode, so generic code can read it from the type alone, without an
 * object, and it is not among the described fields. BaseLocalizedRequest has no code because it
 * only lends its fields to the requests that derive from it.
 */
#pragma once
#include "game/wire/hub/SignalRCode.h"

namespace Kwex::Valdor::Wire {

struct BaseLocalizedRequest {
    static void Describe(TypeBuilder<BaseLocalizedRequest>& type);

    std::string AppVersion;
    std::string Region;
    std::string Lang;
    std::string Country;
};

// The inherited fields have to be filled in besides Code; they start as empty strings.
struct PartyPlayerJoin : BaseLocalizedRequest {
    static void Describe(TypeBuilder<PartyPlayerJoin>& type);

    static constexpr SignalRCode RequestCode = SignalRCode::PartyPlayerJoin;

    std::string Code;
};

struct PartyPlayerLeave {
    static void Describe(TypeBuilder<PartyPlayerLeave>& type);

    static constexpr SignalRCode RequestCode = SignalRCode::PartyPlayerLeave;
};

struct PartyPlayerReady {
    static void Describe(TypeBuilder<PartyPlayerReady>& type);

    static constexpr SignalRCode RequestCode = SignalRCode::PartyPlayerReady;
};

struct PartyPlayerNotReady {
    static void Describe(TypeBuilder<PartyPlayerNotReady>& type);

    // The code is called PartyPlayerCancel although the struct is called NotReady, so a search for
    // one name will not find the other.
    static constexpr SignalRCode RequestCode = SignalRCode::PartyPlayerCancel;
};

struct PartyPlayerKick {
    static void Describe(TypeBuilder<PartyPlayerKick>& type);

    static constexpr SignalRCode RequestCode = SignalRCode::PartyPlayerKick;

    // Names the player by id, not by a slot position.
    Guid KickedPlayerId;
};

struct PartyUpdateRequest : BaseLocalizedRequest {
    static void Describe(TypeBuilder<PartyUpdateRequest>& type);

    static constexpr SignalRCode RequestCode = SignalRCode::PartyUpdateRequest;
};

struct PartySetMatchMode {
    static void Describe(TypeBuilder<PartySetMatchMode>& type);

    static constexpr SignalRCode RequestCode = SignalRCode::PartySetMatchMode;

    std::string MatchMode;
};

struct PlayerInvite {
    static void Describe(TypeBuilder<PlayerInvite>& type);

    // Here too the names differ: the struct is PlayerInvite, the code PartyPlayerInvite.
    static constexpr SignalRCode RequestCode = SignalRCode::PartyPlayerInvite;

    Guid FriendId;
    std::string PartyCode;
};

} // namespace Kwex::Valdor::Wire
