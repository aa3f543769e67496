#include "game/widgets/TooltipController.h"

#include "engine/input/EventSystem.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Tasks.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void TooltipController::Describe(TypeBuilder<TooltipController>& type)
{
    type.Name("Kwex.Valdor.Controller.TooltipController");
    type.Base<Component>();
    type.Required("TextController", &TooltipController::TextController);
    type.Required("Kinomator", &TooltipController::Kinomator);
}
LIST_TYPE(TooltipController);

void TooltipController::Show(TextKey key, std::vector<std::string> variables)
{
    if (variables.empty())
        TextController->SetTextKey(key);
    else
        TextController->SetTextKey(key, std::move(variables));
    Kinomator->PlayAnimation(KinomationPreset::Intro);
    if (!std::exchange(Showing, true))
        Exit = NewSource();
    ShownInFrame = Clock::Current().Frame();
}

void TooltipController::Hide()
{
    Kinomator->PlayAnimation(KinomationPreset::Outro);
    Showing = false;
    Exit.TrySet();
}

Task<> TooltipController::WaitForExit() const
{
    return Showing ? Exit.Task() : CompletedTask();
}

/// In a slow frame, the very tap that opened it has begun and ended.
void TooltipController::OnUpdate()
{
    if (Showing && EventSystem::Current()->PressBeganThisFrame() && Clock::Current().Frame() != ShownInFrame)
        Hide();
}

} // namespace Kwex::Valdor
