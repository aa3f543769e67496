/*
 * Puts a text on a notice and animates it in, then out again. Show sets the text before the intro
 * starts, and Hide plays the outro, called either by a timer from Show or by the owner.
 */
#include "game/match/display/GameplayNotificationController.h"

#include "framework/motion/KinomatorBase.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void GameplayNotificationController::Describe(TypeBuilder<GameplayNotificationController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.GameplayNotificationController");
    type.Base<Component>();
    type.Required("Text", &GameplayNotificationController::Text);
    type.Required("ShowDuration", &GameplayNotificationController::ShowDuration);
    type.Required("Kinomator", &GameplayNotificationController::Kinomator);
}
LIST_TYPE(GameplayNotificationController);

void GameplayNotificationController::Show(TextKey textKey, bool autoHide)
{
    Text->SetTextKey(textKey);
    Kinomator->PlayAnimation(KinomationPreset::Intro);
    // Without autoHide no timer is set, and the notice stays until somebody calls Hide.
    if (autoHide)
        CallAfter(ShowDuration, [this] { Hide(); });
}

void GameplayNotificationController::Hide()
{
    Kinomator->PlayAnimation(KinomationPreset::Outro);
}

} // namespace Kwex::Valdor
