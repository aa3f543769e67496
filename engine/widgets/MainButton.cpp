#include "engine/widgets/MainButton.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Rectangle.h"
#include "engine/tasks/Clock.h"
#include "engine/widgets/Button.h"

namespace Orbis {

void MainButton::Describe(TypeBuilder<MainButton>& type)
{
    type.Name("Orbis.MainButton");
    type.Base<Component>();
}
LIST_TYPE(MainButton);

bool MainButton::IsReachable() const
{
    return Owner().Find<Button>()->IsInteractable() && Raycaster::IsTouchable(Rectangle::Require(Owner()));
}

void MainButton::OnUpdate()
{
    if (!IsReachable())
        ReachableSince.reset();
    else if (!ReachableSince)
        ReachableSince = Clock::Current().RealTime();
}

void MainButton::Tap()
{
    const bool hasRested = ReachableSince && (Clock::Current().RealTime() - *ReachableSince).TotalSeconds() >= RestSeconds;
    if (hasRested && IsReachable())
        Owner().Find<Button>()->OnSubmit();
}

} // namespace Orbis
