#pragma once
#include "game/domain/match/MatchModeConfig.h"
#include "game/domain/match/SessionConnectionInfo.h"
#include "game/domain/party/PartyNotices.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/wire/Shape.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct PartyPlayerCustom {
    static void Describe(TypeBuilder<PartyPlayerCustom>& type);

    Ref<Valdor::PlayerCustom> ToDomain() const;

    // One byte each, so an id here ranges from 0 to 255, while the account's PlayerCustom uses int
    // for the same domain type.
    std::uint8_t SkinId = 0;
    std::uint8_t SkinColorId = 0;
};

struct PartyPlayerPower {
    static void Describe(TypeBuilder<PartyPlayerPower>& type);

    Ref<Valdor::PlayerPower> ToDomain() const;

    int PowerValue = 0;
};

struct PartyPlayerProfile {
    static void Describe(TypeBuilder<PartyPlayerProfile>& type);

    Ref<Valdor::PartyPlayerProfile> ToDomain() const;

    std::string Username;
    std::string AvatarUrl;
};

struct PartyPlayerLevelModel {
    static void Describe(TypeBuilder<PartyPlayerLevelModel>& type);

    PartyPlayerLevel ToDomain() const;

    int LevelNumber = 0;
};

struct PartySlot {
    static void Describe(TypeBuilder<PartySlot>& type);

    Ref<Valdor::PartySlot> ToDomain() const;

    Guid PlayerId;
    bool Host = false;
    bool Ready = false;
    bool Online = false;
    // The four parts may be missing independently of one another, so a slot can have a profile but
    // no power.
    std::optional<PartyPlayerCustom> Custom;
    std::optional<PartyPlayerPower> Power;
    std::optional<PartyPlayerProfile> Profile;
    std::optional<PartyPlayerLevelModel> Level;
};

struct SessionConnectionInfo {
    static void Describe(TypeBuilder<SessionConnectionInfo>& type);

    /// Refuses a mini-game that this client doesn't know.
    Ref<Valdor::SessionConnectionInfo> ToDomain() const;

    int SessionId = 0;
    std::string SessionType;
    std::optional<std::string> ServerIp;
    int ServerPort = 0;
    Guid MatchId;
    Guid RoundId;
};

/// The whole party, pushed at every change.
struct PartyUpdate {
    static void Describe(TypeBuilder<PartyUpdate>& type);

    /// The mode must be one of the list, and the local player a member.
    Ref<Valdor::PartyUpdate> ToDomain(
        const PlayerIdentificavel& playerLocal, int partySize, const Valdor::MatchModeConfigList& modes) const;

    Guid PartyId;
    std::optional<std::string> MatchMode;
    std::optional<std::string> Code;
    std::optional<std::string> State;
    ListOrNull<PartySlot> Slots;
    // The one part of the update that may still be missing after the conversion.
    std::optional<SessionConnectionInfo> ConnectionInfo;
};

struct PartyPlayerJoinResponse {
    static void Describe(TypeBuilder<PartyPlayerJoinResponse>& type);

    Ref<PartyJoinResponse> ToDomain() const;

    std::optional<std::string> Status;
};

struct PlayerInvitePartyNotification {
    static void Describe(TypeBuilder<PlayerInvitePartyNotification>& type);

    Ref<PartyInviteNotification> ToDomain() const;

    Guid PlayerWhoInvited;
    std::string PartyCode;
};

/// Asks the client to load the match modes again.
struct FrontUpdateRequest {
    static void Describe(TypeBuilder<FrontUpdateRequest>& type);
};

/// The leader has removed the local player from the party.
struct KickNotification {
    static void Describe(TypeBuilder<KickNotification>& type);
};

} // namespace Kwex::Valdor::Wire
