#include "game/match/input/ButtonCooldownController.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/input/OnScreenButton.h"
#include "framework/motion/KinomatorBase.h"

namespace Kwex::Valdor {

void ButtonCooldownController::Describe(TypeBuilder<ButtonCooldownController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Input.Gamepad.ButtonCooldownController");
    type.Base<Component>();
    type.Required("CooldownFill", &ButtonCooldownController::CooldownFill);
    type.Required("Sequencer", &ButtonCooldownController::Sequencer);
    type.Required("OnScreenButton", &ButtonCooldownController::OnScreenButton);
}
LIST_TYPE(ButtonCooldownController);

void ButtonCooldownController::PlayCooldown(float time)
{
    if (!OnScreenButton->IsEnabled())
        return;
    OnScreenButton->SetEnabled(false);
    Sequencer->PlayAnimation(KinomationPreset::Intro);
    CooldownFill->SetFillAmount(0);
    TweenFill(*CooldownFill, 1, time).SetEase(Ease::Linear).OnComplete([self = ObjectRef(*this)] {
        if (self)
            self->EndCooldown();
    });
}

void ButtonCooldownController::EndCooldown()
{
    CooldownFill->SetFillAmount(1);
    Sequencer->PlayAnimation(KinomationPreset::Outro);
    OnScreenButton->SetEnabled(true);
}

} // namespace Kwex::Valdor
