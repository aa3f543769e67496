#include "game/screens/rewards/steps/ProductBaseController.h"

#include "framework/motion/KinomationPreset.h"
#include "game/screens/rewards/steps/ProductStage.h"

namespace Kwex::Valdor {

void ProductBaseController::Describe(TypeBuilder<ProductBaseController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductBaseController");
    type.Base<Component>();
    type.Required("Stage", &ProductBaseController::Stage);
}

void ProductBaseController::Show()
{
    Stage->ContentKinomator->PlayAnimation(KinomationPreset::Intro, *this, [this] { OnIntroCompleted(); });
}

void ProductBaseController::OnIntroCompleted()
{
    Stage->RightButtonsKinomator->PlayAnimation(KinomationPreset::Intro);
}

void ProductBaseController::Close()
{
    Stage->RightButtonsKinomator->PlayAnimation(KinomationPreset::Outro);
}

} // namespace Kwex::Valdor
