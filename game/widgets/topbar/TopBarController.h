#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/widgets/topbar/TopBarConfig.h"

#include <functional>

namespace Kwex::Valdor {

class CurrencyBarController;
class LumoRoadBarController;

/// The bar above all menu screens: the road on the left, the purses on the right. It lives as long as the application, and
/// each screen that comes into view sets it to its own configuration and hooks.
class TopBarController final : public Component {
public:
    using Action = std::function<void()>;

    static void Describe(TypeBuilder<TopBarController>& type);

    /// In place of what the last screen gave.
    void Init(Action onClickAddCoin, Action onClickAddGems, Action onClickLumoRoad);
    void ShowOrHideElements(const TopBarConfig& config);
    void SetInteractable(bool isInteractable);

    // Once, at the end of the boot.
    void RegisterListeners();
    void SetPositionToInScreen();

    // Where flying coins and gems head for.
    SceneObject& GetCoinHolder() const;
    SceneObject& GetGemHolder() const;

    ObjectRef<Valdor::CurrencyBarController> CurrencyBarController;
    ObjectRef<Valdor::LumoRoadBarController> LumoRoadBarController;
};

} // namespace Kwex::Valdor
