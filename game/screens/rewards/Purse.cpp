#include "game/screens/rewards/Purse.h"

#include "engine/base/Finally.h"
#include "framework/application/Lookups.h"
#include "game/domain/rewards/GameContent.h"
#include "game/screens/debug/DebugProductReceivedReportManager.h"
#include "game/widgets/topbar/CurrencyBarController.h"
#include "game/widgets/topbar/TopBarController.h"

#include <algorithm>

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
    return std::max(GetService<IAccountService>()->PlayerLocal()->Bank->Coins - coinsToCome, 0);
}

int GemsBefore(int gemsToCome)
{
    return std::max(GetService<IAccountService>()->PlayerLocal()->Bank->Gems - gemsToCome, 0);
}

void SetBackBy(const GameContent& grant)
{
    if (const int coins = grant.TotalCoinsReceived(); coins > 0)
        DebugProductReceivedReportManager::AddReport(
            ReportType::Decrease, ProductType::Coins, coins, AbilityName::Unknown, "[Purse]: SetBackBy");
    Bar().ResetToOldBank(grant.TotalCoinsReceived(), grant.TotalGemsReceived());
}

Task<Ref<GameContent>> HoldPrizeOf(Task<Ref<GameContent>> purchase)
{
    const ObjectRef<CurrencyBarController> bar = Bar();
    bar->HoldGains();
    const Finally release([bar] {
        if (bar)
            bar->ReleaseGains();
    });
    co_return co_await purchase;
}

} // namespace Kwex::Valdor::Purse
