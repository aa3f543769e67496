/*
 * Runs a routine that counts down to a given time in a text, and keeps its handle so that it can
 * be replaced.
 */
#include "game/screens/shop/views/OfferCountdownView.h"

#include "game/widgets/CountDownTo.h"
#include "game/widgets/TextController.h"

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
    // Otherwise two routines would write to the same text.
    Counting.Stop();
    Counting = StartRoutine(CountDownTo(end, EndCountdownText));
}

} // namespace Kwex::Valdor
