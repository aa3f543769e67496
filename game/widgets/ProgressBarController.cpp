/*
 * Makes the view a required member, since both calls in the header pass straight through to it
 * without a check.
 */
#include "game/widgets/ProgressBarController.h"

namespace Kwex::Valdor {

void ProgressBarController::Describe(TypeBuilder<ProgressBarController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProgressBarController");
    type.Base<Component>();
    type.Required("ProgressBarView", &ProgressBarController::ProgressBarView);
}
LIST_TYPE(ProgressBarController);

} // namespace Kwex::Valdor
