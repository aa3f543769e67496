#include "game/screens/rewards/steps/MultiplyRewardController.h"

#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/domain/ads/AdsConfig.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/AsPlayerWrites.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

static constexpr float MultiplierStaysSeconds = 2;

void MultiplyRewardController::Describe(TypeBuilder<MultiplyRewardController>& type)
{
    type.Name("Kwex.Valdor.Controller.MultiplyRewardController");
    type.Base<Component>();
    type.Required("MultiplyRewardText", &MultiplyRewardController::MultiplyRewardText);
    type.Required("MultiplyRewardButton", &MultiplyRewardController::MultiplyRewardButton);
    type.Required("IconLayoutChanger", &MultiplyRewardController::IconLayoutChanger);
    type.Required("Kinomator", &MultiplyRewardController::Kinomator);
}
LIST_TYPE(MultiplyRewardController);

void MultiplyRewardController::Init(
    const MultiplyRewardPlacementConfig& config, ProductType currency, std::function<void()> onClick)
{
    IconLayoutChanger->ChangeTo(currency == ProductType::Gems ? "Currency/Gem" : "Currency/Coin");
    MultiplyRewardText->SetTextKey(TextKey::multiplier, {AsPlayerWrites(config.Multiplier)});
    MultiplyRewardButton->ClearClicksActions();
    MultiplyRewardButton->SetClick(std::move(onClick));
}

void MultiplyRewardController::Show()
{
    Owner().SetActive(true);
    MultiplyRewardButton->SetInteractable(true);
    Kinomator->PlayAnimation(KinomationPreset::Intro);
}

void MultiplyRewardController::Hide()
{
    Owner().SetActive(false);
}

void MultiplyRewardController::PostCollectHide()
{
    MultiplyRewardButton->SetInteractable(false);
    CallAfter(MultiplierStaysSeconds, [this] {
        Kinomator->PlayAnimation(KinomationPreset::Outro, *this, [this] {
            if (Kinomator->PlayingKinomationPreset == KinomationPreset::Outro)
                Hide();
        });
    });
}

} // namespace Kwex::Valdor
