#include "game/screens/shop/views/OfferCountdownView.h"

#include "engine/base/TimeSpan.h"
#include "engine/tasks/Clock.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TimeFormatter.h"

namespace Kwex::Valdor {

void OfferCountdownView::Describe(TypeBuilder<OfferCountdownView>& type)
{
    type.Name("Kwex.Valdor.View.OfferCountdownView");
    type.Base<Component>();
    type.Required("EndCountdownText", &OfferCountdownView::EndCountdownText);
}
LIST_TYPE(OfferCountdownView);

void OfferCountdownView::Start(DateTime end)
{
    Counting.Stop();
    Counting = StartRoutine(CountDown(end));
}

Routine OfferCountdownView::CountDown(DateTime end)
{
    for (TimeSpan left = end - Clock::UtcNow(); left > TimeSpan(); left = end - Clock::UtcNow()) {
        EndCountdownText->SetText(TimeFormatter::FormatTime(left));
        co_await RealSeconds(std::fmod(left.TotalSeconds(), 1.0));
    }
    EndCountdownText->SetText(TimeFormatter::FormatTime(TimeSpan()));
}

} // namespace Kwex::Valdor
