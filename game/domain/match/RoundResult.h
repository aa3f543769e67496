/*
 * Carries the players of a finished round, split by whether they go on, with the session they
 * played in. Players are held by shared reference, and the lists start empty.
 */
#pragma once
#include "game/domain/player/PlayerParts.h"

namespace Kwex::Valdor {

class RoundResultPlayer : public Shared {
public:
    static void Describe(TypeBuilder<RoundResultPlayer>& type);

    // Runs none of the checks of the other constructor and leaves PlayerCustom null, so the fields
    // have to be filled in afterwards.
    RoundResultPlayer() = default;
    RoundResultPlayer(Guid playerId, std::string playerName, int power, int skinId, int skinColorId);

    Guid PlayerId;
    std::string PlayerName;
    int Power = 0;
    Ref<Valdor::PlayerCustom> PlayerCustom;
};

/// Who goes on after a round, and who doesn't.
class RoundResult : public Shared {
public:
    static void Describe(TypeBuilder<RoundResult>& type);

    RoundResult() = default;
    RoundResult(int sessionId, std::vector<Ref<RoundResultPlayer>> qualified, std::vector<Ref<RoundResultPlayer>> eliminated,
        bool isFinal);

    std::string ToString() const;

    int SessionId = 0;
    bool IsFinal = false;
    std::vector<Ref<RoundResultPlayer>> Qualified;
    std::vector<Ref<RoundResultPlayer>> Eliminated;
};
using IRoundResult = RoundResult;

} // namespace Kwex::Valdor
