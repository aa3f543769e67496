#include "game/screens/rewards/Purse.h"

#include "framework/application/Lookups.h"
#include "game/domain/rewards/GameContent.h"
#include "game/screens/debug/DebugProductReceivedReportManager.h"
#include "game/widgets/topbar/TopBarController.h"

namespace Kwex::Valdor::Purse {

CurrencyBarController& Bar()
{
    return *GetPersistentObject<TopBarController>()->CurrencyBarController;
}

void Show(bool isShown)
{
    Bar().ShowOrHide({false, false, isShown});
}

int CoinsBefore(int coinsToCome)
{
    return Bar().BankBefore(coinsToCome, 0).Coins;
}

int GemsBefore(int gemsToCome)
{
    return Bar().BankBefore(0, gemsToCome).Gems;
}

void SetBackBy(const GameContent& grant)
{
    if (const int coins = grant.TotalCoinsReceived(); coins > 0)
        DebugProductReceivedReportManager::AddReport(
            ReportType::Decrease, ProductType::Coins, coins, AbilityName::Unknown, "[Purse]: SetBackBy");
    Bar().ResetToOldBank(grant.TotalCoinsReceived(), grant.TotalGemsReceived());
}

} // namespace Kwex::Valdor::Purse
