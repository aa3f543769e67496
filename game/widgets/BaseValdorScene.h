#pragma once
#include "framework/scenes/BaseScene.h"
#include "game/Valdor.h"
#include "game/widgets/topbar/TopBarConfig.h"

namespace Kwex::Valdor {

enum class ExternalNavigationOrigin;

/// Base of the game's screens. Whenever one comes, goes or is uncovered it sets the top bar to its own configuration and
/// hooks, so the bar ends as the screen that is left in view wants it. Override the Valdor... hooks, not the framework's.
///
/// Canvases and particles below its canvas are authored with the sorting orders 0 to 9, and raised by the screen's own.
class BaseValdorScene : public BaseScene {
public:
    static void Describe(TypeBuilder<BaseValdorScene>& type);

    int SortingOrderRequiredSpace() const override { return 10; }

    /// Outside the game; analytics hears of it first.
    void OpenUrl(const std::string& url, ExternalNavigationOrigin origin) const;

protected:
    virtual Valdor::TopBarConfig TopBarConfig() const { return {}; }

    // The transition lasts as long as these two.
    virtual Task<> ValdorWillAppear();
    virtual Task<> ValdorWillDisappear();

    /// Nobody waits for it.
    virtual Task<> ValdorOnOverlayExit();

    virtual void OnClickAddCoins() {}
    virtual void OnClickAddGems() {}
    virtual void OnClickLumoRoad() {}

    Task<> OnOverlayExit() override;

private:
    Task<> WillAppear() final;
    Task<> WillDisappear() final;

    void InitAndShowOrHideTopBar();
    void IncreaseOrderElements(int rootOrder) const;
    int AuthoredOrder(const Component& element, int order) const;
};

/// One that knows the class of its data. Describe the class below it with `type.Base<BaseValdorScene>()`.
template <class TData>
using BaseValdorSceneOf = BaseSceneOf<TData, BaseValdorScene>;

} // namespace Kwex::Valdor
