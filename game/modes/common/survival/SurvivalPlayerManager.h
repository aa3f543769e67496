#pragma once
#include "game/match/players/BasePlayerManager.h"

namespace Kwex::Valdor {

template <class TPlayer>
class SurvivalPlayerManagerOf : public BasePlayerManagerOf<TPlayer> {
protected:
    /// The world goes on for some seconds after the verdicts, and must not take back a win.
    void KnockOut(const PawnController& pawn)
    {
        if (!this->GetPlayer(pawn).Qualified)
            this->EliminateLocalPlayerOrBot(pawn);
    }
};

} // namespace Kwex::Valdor
