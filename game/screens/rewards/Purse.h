#pragma once
#include "engine/base/Finally.h"
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/widgets/topbar/CurrencyBarController.h"

namespace Kwex::Valdor {

class GameContent;

/// The top bar's purses, as reveals use them: the bank already has all that a grant holds, and they show what has been revealed.
namespace Purse {

CurrencyBarController& Bar();
void Show(bool isShown);

/// The player's coins without so many that are still to be revealed. Not below 0, as the push with them may be late.
int CoinsBefore(int coinsToCome);
int GemsBefore(int gemsToCome);

/// To the player's bank without all that is left in the grant.
void SetBackBy(const GameContent& grant);

/// Passes on what a purchase answers. The push with its prize often comes before the purchase has left the screen, and would give
/// the prize away, so until then the purses show only what was paid. The reveal must follow at once.
template <class Answer>
Task<Answer> HoldPrizeOf(Task<Answer> purchase)
{
    const ObjectRef<CurrencyBarController> bar = Bar();
    bar->HoldGains();
    const Finally release([bar] {
        if (bar)
            bar->ReleaseGains();
    });
    co_return co_await purchase;
}

} // namespace Purse

} // namespace Kwex::Valdor
