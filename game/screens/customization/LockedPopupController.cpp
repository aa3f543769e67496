/*
 * Shows and hides a popup with a pair of animations, and a click on the close area hides it. Init
 * must come before the first Show, since it gives that click its handler.
 */
#include "game/screens/customization/LockedPopupController.h"

#include "engine/objects/SceneObject.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void LockedPopupController::Describe(TypeBuilder<LockedPopupController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.LockedPopupController");
    type.Base<Component>();
    type.Required("CloseArea", &LockedPopupController::CloseArea);
    type.Required("Kinomator", &LockedPopupController::Kinomator);
}
LIST_TYPE(LockedPopupController);

void LockedPopupController::Init()
{
    CloseArea->SetClick([this] { Hide(); });
}

void LockedPopupController::Show()
{
    CloseArea->SetActive(true);
    Kinomator->PlayAnimation(KinomationPreset::Intro);
}

void LockedPopupController::Hide()
{
    // Switched off before the outro, so a further click does not start Hide again while it plays.
    CloseArea->SetActive(false);
    Kinomator->PlayAnimation(KinomationPreset::Outro);
}

} // namespace Kwex::Valdor
