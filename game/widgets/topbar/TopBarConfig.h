#pragma once

namespace Kwex::Valdor {

struct CurrencyBarConfig {
    CurrencyBarConfig() = default;
    CurrencyBarConfig(bool hasCoinsButton, bool hasGemsButton, bool enabled)
        : Enabled(enabled), HasGemsButton(hasGemsButton), HasCoinsButton(hasCoinsButton)
    {
    }

    bool Enabled = false; // it is shown
    bool HasGemsButton = false;
    bool HasCoinsButton = false;
};

struct LumoRoadBarConfig {
    bool Enabled = false;             // it is shown
    bool DisableOpenLumoRoad = false; // touches on it are blocked
};

/// How the top bar looks while a screen is topmost. Hidden, unless the screen says otherwise.
struct TopBarConfig {
    TopBarConfig() = default;
    TopBarConfig(Valdor::LumoRoadBarConfig lumoRoadBarConfig, CurrencyBarConfig currencyBarConfig, bool enabled)
        : Enabled(enabled), CurrencyBar(currencyBarConfig), LumoRoadBarConfig(lumoRoadBarConfig)
    {
    }

    /// For where the player spends or gets coins and gems: the balances, without the buttons that lead to the shop.
    static TopBarConfig PursesOnly() { return {{}, {/*hasCoinsButton=*/false, /*hasGemsButton=*/false, /*enabled=*/true}, true}; }

    bool Enabled = false; // it takes touches
    CurrencyBarConfig CurrencyBar;
    Valdor::LumoRoadBarConfig LumoRoadBarConfig;
};

} // namespace Kwex::Valdor
