#pragma once
#include "game/match/players/BasePlayerManager.h"

namespace Kwex::Valdor {

template <class TPlayer>
class SurvivalPlayerManagerOf : public BasePlayerManagerOf<TPlayer> {
protected:
    /// Who was in the air as the round ended goes on falling, and must not lose the win by that.
    void KnockOut(const PawnController& pawn)
    {
        if (!this->GetPlayer(pawn).Qualified)
            this->EliminateLocalPlayerOrBot(pawn);
    }
};

} // namespace Kwex::Valdor
