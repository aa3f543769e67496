#include "game/widgets/small/OpenLinkInTextController.h"

#include "engine/text/Label.h"

namespace Kwex::Valdor {

void OpenLinkInTextController::Describe(TypeBuilder<OpenLinkInTextController>& type)
{
    type.Name("Kwex.Valdor.Controller.OpenLinkInTextController");
    type.Base<Component>();
    type.Required("Text", &OpenLinkInTextController::Text);
}
LIST_TYPE(OpenLinkInTextController);

void OpenLinkInTextController::OnPointerClick(PointerEvent& event)
{
    if (const auto link = Text->LinkAt(event.Position); link && !link->empty() && OpenLink)
        OpenLink(*link);
}

} // namespace Kwex::Valdor
