/*
 * Builds and describes the outcome of a round as two lists of players, those who qualified and
 * those who were eliminated. A player made from values is checked as it is built, and its two skin
 * numbers are joined into one PlayerCustom.
 */
#include "game/domain/match/RoundResult.h"

#include "engine/base/Require.h"
#include "engine/base/Type.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

RoundResultPlayer::RoundResultPlayer(Guid playerId, std::string playerName, int power, int skinId, int skinColorId)
    : PlayerId(playerId), PlayerName(std::move(playerName)), Power(power)
{
    if (playerId.IsEmpty())
        Require::ThrowMissing("playerId");
    // Zero is a valid skin, and only negative numbers are refused. Both numbers are checked before
    // PlayerCustom is made from them.
    if (skinId < 0)
        throw InvalidOperationError(R"("skinId" menor que zero.)");
    if (skinColorId < 0)
        throw InvalidOperationError(R"("skinColorId" menor que zero.)");
    PlayerCustom = MakeRef<Valdor::PlayerCustom>(skinId, skinColorId);
}

RoundResult::RoundResult(
    int sessionId, std::vector<Ref<RoundResultPlayer>> qualified, std::vector<Ref<RoundResultPlayer>> eliminated, bool isFinal)
    : SessionId(sessionId), IsFinal(isFinal), Qualified(std::move(qualified)), Eliminated(std::move(eliminated))
{
}

std::string RoundResult::ToString() const
{
    // Gives the sizes of the lists and not the players: session 2 with 3 qualified and 1
    // eliminated, not final, reads SessionId: "2" IsFinal: "false" Qualified: "3" Eliminated: "1".
    return fmt::format(R"(SessionId: "{}" IsFinal: "{}" Qualified: "{}" Eliminated: "{}")", SessionId, IsFinal, Qualified.size(),
        Eliminated.size());
}

void RoundResultPlayer::Describe(TypeBuilder<RoundResultPlayer>& type)
{
    type.Name("Kwex.Valdor.Domain.RoundResultPlayer");
    type.Member("PlayerId", &RoundResultPlayer::PlayerId);
    type.Member("PlayerName", &RoundResultPlayer::PlayerName);
    type.Member("Power", &RoundResultPlayer::Power);
    type.Member("PlayerCustom", &RoundResultPlayer::PlayerCustom);
}

void RoundResult::Describe(TypeBuilder<RoundResult>& type)
{
    type.Name("Kwex.Valdor.Domain.RoundResult");
    type.Member("SessionId", &RoundResult::SessionId);
    type.Member("IsFinal", &RoundResult::IsFinal);
    type.Member("Qualified", &RoundResult::Qualified);
    type.Member("Eliminated", &RoundResult::Eliminated);
}

} // namespace Kwex::Valdor
