#pragma once
#include "engine/objects/Event.h"
#include "game/match/players/BasePlayer.h"
#include "game/pawns/CtfAnswerState.h"
#include "game/session/components/TeamDefinition.h"

#include <map>
#include <optional>
#include <string>

namespace Kwex::Valdor {

class Ctf2FlagController;
class FlagPlacedVfxHolder;

class Ctf2Player final : public BasePlayer {
public:
    explicit Ctf2Player(const PlayerArrival& arrival, TeamDefinition team = TeamDefinition::Neutral)
        : BasePlayer(arrival), Team(team)
    {
    }

    bool HasFlag() const { return FlagLetter.has_value(); }
    bool IsAnswering() const { return AnswerState == CtfAnswerState::Answering; }

    // These tell whether it has changed.
    bool SetFlag(const std::optional<std::string>& letter);
    bool SetDizzy(bool isDizzy);
    bool SetInvincible(bool isInvincible);
    bool SetVisibility(Ctf2PawnVisibility visibility);

    /// For a pawn that is played here, a verdict or a discard gives way to the next state by itself.
    void SetAnswerState(CtfAnswerState state);

    /// Whether this contact is to be reported: two pawns touch in every physics step.
    bool Tackle(const Ctf2Player& carrier, TimeSpan now);

    const TeamDefinition Team;
    bool Invincible = false;
    bool Dizzy = false;
    Ctf2PawnVisibility Visibility = Ctf2PawnVisibility::Unknown;
    CtfAnswerState AnswerState = CtfAnswerState::Unknown;

    std::optional<std::string> FlagLetter;
    std::string LastHeldLetter;
    ObjectRef<Ctf2FlagController> CarriedFlag;
    ObjectRef<FlagPlacedVfxHolder> PlacedFlag; ///< from the delivery to the end of the verdict
    CtfAnswerState StateOnFlag = CtfAnswerState::Unknown;
    bool HasDeliveredFlag = false; ///< the server takes it away a little later, and that is no tackle

    Event<Ctf2Player&, bool> OnDizzyChanged;

private:
    std::map<std::uint8_t, TimeSpan> RecentlyTackledPlayers; // by index: until when
    RoutineHandle PendingAnswerState;                        // ends with the pawn
};

} // namespace Kwex::Valdor
