/*
 * Measures how long the button beside it has been within reach, and passes a Tap() on to it only
 * after RestSeconds. OnUpdate adds up the time and Admits() judges it. Pointer presses are held to
 * the same rule only with WantsPause.
 */
#include "engine/widgets/MainButton.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Rectangle.h"
#include "engine/tasks/Clock.h"
#include "engine/widgets/Button.h"

#include <algorithm>

namespace Orbis {

void MainButton::Describe(TypeBuilder<MainButton>& type)
{
    type.Name("Orbis.MainButton");
    type.Base<Component>();
    type.Member("WantsPause", &MainButton::WantsPause);
}
LIST_TYPE(MainButton);

bool MainButton::IsReachable() const
{
    return IsRunning() && Owner().Find<Button>()->IsInteractable() && Raycaster::IsTouchable(Rectangle::Require(Owner()));
}

void MainButton::OnUpdate()
{
    // A hitch is no pause: who has pressed meanwhile is heard only after it.
    const double passed = std::min<double>(Clock::Current().RealFrameSeconds(), RestSeconds / 5);
    // A frame adds at most 0.1 seconds, so reaching 0.5 takes at least five; one frame out of
    // reach starts again from 0.
    SecondsInReach = IsReachable() ? SecondsInReach + passed : 0;
}

bool MainButton::Admits()
{
    if (SecondsInReach >= RestSeconds)
        return true;
    // An early press starts the wait afresh: tapping every 0.3 seconds never gets through.
    if (WantsPause)
        SecondsInReach = 0;
    return false;
}

void MainButton::Tap()
{
    // Asked again, as the button may have gone out of reach since the last update.
    if (Admits() && IsReachable())
        Owner().Find<Button>()->OnSubmit();
}

void MainButton::OnPointerDown(PointerEvent& event)
{
    if (WantsPause && !Admits())
        event.MayClick = false;
}

} // namespace Orbis
