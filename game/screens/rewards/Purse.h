#pragma once
#include "engine/tasks/Task.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class CurrencyBarController;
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

/// Passes on what a purchase grants. The push with it often comes before the purchase has left the screen, and would give the
/// prize away, so until then the purses show only what was paid. The reveal must follow at once.
Task<Ref<GameContent>> HoldPrizeOf(Task<Ref<GameContent>> purchase);

} // namespace Purse

} // namespace Kwex::Valdor
