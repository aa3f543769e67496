#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/widgets/topbar/TopBarConfig.h"

#include <functional>

namespace Kwex::Valdor {

/// What screens need of the top bar. They find it as the persistent object that is registered under this class, and do
/// without it where there is none.
class BaseTopBarController : public Component {
public:
    using Action = std::function<void()>;

    static void Describe(TypeBuilder<BaseTopBarController>& type)
    {
        type.Name("Kwex.Valdor.Controller.BaseTopBarController");
        type.Base<Component>();
    }

    /// In place of what the last screen gave.
    virtual void Init(Action onClickAddCoin, Action onClickAddGems, Action onClickLumoRoad) = 0;
    virtual void ShowOrHideElements(const TopBarConfig& config) = 0;

    // Once, at the end of the boot.

    /// From then on it follows the player's account.
    virtual void RegisterListeners() = 0;
    virtual void SetPositionToInScreen() = 0;
};

} // namespace Kwex::Valdor
