#pragma once
#include "game/domain/match/MatchModeConfig.h"
#include "game/domain/match/SessionConnectionInfo.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"

namespace Kwex::Valdor {

enum class PartyState { Unknown, Forming, FindingMatch, InGame };
void Describe(TypeBuilder<PartyState>& type);

/// What happened between two updates. Joined and Left are the steps from a party of one to a group, and back.
enum class PartyUpdateEvent { Unknown, Created, Joined, Left, PlayerJoined, PlayerLeft, ChangedMatchMode };
void Describe(TypeBuilder<PartyUpdateEvent>& type);

using PartyPlayerProfile = BasePlayerProfile;

struct PartyPlayerLevel {
    static void Describe(TypeBuilder<PartyPlayerLevel>& type);

    int LevelNumber = 0;
};

class PartySlot : public Shared {
public:
    static void Describe(TypeBuilder<PartySlot>& type);

    /// Only the leader kicks, and only others.
    void SetCanBeKicked(const PartySlot& ownSlot);

    Ref<PlayerIdentificavel> Player;
    bool Leader = false;
    bool Ready = false;
    bool Online = false;
    Ref<PlayerCustom> Custom;
    Ref<PlayerPower> Power;
    Ref<PartyPlayerProfile> Profile;
    bool CanBeKicked = false;
    PartyPlayerLevel Level;
};

/// The whole state of the party, as the signed-in player sees it.
class PartyUpdate : public Shared {
public:
    static void Describe(TypeBuilder<PartyUpdate>& type);

    /// Takes the members in the server's order. The local player, who must be one, changes places with the first.
    void Seat(std::vector<Ref<PartySlot>> slots, const PlayerIdentificavel& playerLocal, int partySize);

    /// Sets PartyUpdateEvent from the update before this one, if there was any.
    void UpdateEvent(const Ref<PartyUpdate>& lastPartyUpdate);

    bool CanReady() const { return !PlayerSlot->Ready; }
    bool CanCancel() const { return PlayerSlot->Ready; }
    bool CanLeave() const { return Slots.size() > 1; }
    std::string ToString() const;

    Ref<SessionConnectionInfo> ConnectionInfo; // only when a round is due
    Valdor::PartyUpdateEvent PartyUpdateEvent = Valdor::PartyUpdateEvent::Unknown;
    Guid PartyId;
    Ref<Valdor::MatchModeConfig> MatchModeConfig;
    std::string Code; // what others type to join
    bool Full = false;
    PartyState State = PartyState::Unknown;
    Ref<PartySlot> PlayerSlot; // the local player's, which is the first of Slots
    std::vector<Ref<PartySlot>> Slots;
};
using IPartyUpdate = PartyUpdate;

} // namespace Kwex::Valdor
