#include "game/widgets/TimeController.h"

#include "engine/objects/SceneObject.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TimeFormatter.h"

#include <cmath>

namespace Kwex::Valdor {

void TimeController::Describe(TypeBuilder<TimeController>& type)
{
    type.Name("Kwex.Valdor.Engine.Text.TimeController");
    type.Base<Component>();
}
LIST_TYPE(TimeController);

RoutineHandle TimeController::SetTimer(TimeSpan time, std::function<void()> onComplete)
{
    return StartRoutine(CountDown(time, std::move(onComplete)));
}

Routine TimeController::CountDown(TimeSpan time, std::function<void()> onComplete)
{
    Show(time);
    TimeSpan step = TimeSpan::FromSeconds(1 - std::fmod(static_cast<float>(time.TotalSeconds()), 1.f));
    RoutineWait tick = Seconds(0);
    do {
        tick.GameTime
            = tick.GameTime + step; // from the last tick, not from its frame: an hour must not grow by the frames' rests
        co_await tick;
        time = time - step;
        Show(time);
        step = TimeSpan::FromSeconds(1);
    } while (time > TimeSpan());
    if (onComplete)
        onComplete();
}

void TimeController::Show(TimeSpan time)
{
    Owner().Find<TextController>()->SetText(TimeFormatter::FormatTime(std::max(time, TimeSpan())));
}

} // namespace Kwex::Valdor
