#include "game/modes/flags/Ctf2Player.h"

#include "game/modes/flags/field/Ctf2FlagController.h"

namespace Kwex::Valdor {

static constexpr double VerdictSeconds = 2;
static constexpr TimeSpan TacklePause = TimeSpan::FromMilliseconds(200);

bool Ctf2Player::SetFlag(const std::optional<std::string>& letter)
{
    if (letter)
        LastHeldLetter = *letter;
    return std::exchange(FlagLetter, letter) != letter;
}

bool Ctf2Player::SetDizzy(bool isDizzy)
{
    if (std::exchange(Dizzy, isDizzy) == isDizzy)
        return false;
    OnDizzyChanged(*this, isDizzy);
    return true;
}

bool Ctf2Player::SetInvincible(bool isInvincible)
{
    return std::exchange(Invincible, isInvincible) != isInvincible;
}

bool Ctf2Player::SetVisibility(Ctf2PawnVisibility visibility)
{
    return std::exchange(Visibility, visibility) != visibility;
}

void Ctf2Player::SetAnswerState(CtfAnswerState state)
{
    if (std::exchange(AnswerState, state) == state || !Pawn)
        return;
    Pawn->UpdateCtfAnsweringState(state);
    if (!Pawn->IsLocalPlayerOrBot() || state == CtfAnswerState::None || state == CtfAnswerState::Answering)
        return;

    if (state != CtfAnswerState::Wrong)
        Pawn->StopAnswering();
    // A late `Wrong` can find the pawn running again. Back in `Answering` it would neither tackle nor be tackled.
    PendingAnswerState.Stop();
    PendingAnswerState = Pawn->CallAfter(VerdictSeconds, [self = Ref(this), state] {
        const bool triesAgain = state == CtfAnswerState::Wrong && self->Pawn->IsAnswering();
        self->SetAnswerState(triesAgain ? CtfAnswerState::Answering : CtfAnswerState::None);
    });
}

bool Ctf2Player::Tackle(const Ctf2Player& carrier, TimeSpan now)
{
    std::erase_if(RecentlyTackledPlayers, [now](const auto& tackled) { return tackled.second <= now; });
    return RecentlyTackledPlayers.emplace(carrier.Index, now + TacklePause).second;
}

} // namespace Kwex::Valdor
