#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/rewards/CardsReward.h"

#include <functional>

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
struct MultiplyRewardPlacementConfig;
class TextController;

/// Offers to multiply coins or gems for an advert.
class MultiplyRewardController final : public Component {
public:
    static void Describe(TypeBuilder<MultiplyRewardController>& type);

    void Init(const MultiplyRewardPlacementConfig& config, ProductType currency, std::function<void()> onClick);
    void Show();
    void Hide();

    /// It takes no more taps, and goes after a while.
    void PostCollectHide();

private:
    ObjectRef<TextController> MultiplyRewardText;
    ObjectRef<ButtonController> MultiplyRewardButton;
    ObjectRef<DsLayoutChanger> IconLayoutChanger;
    ObjectRef<KinomatorBase> Kinomator;
};

} // namespace Kwex::Valdor
