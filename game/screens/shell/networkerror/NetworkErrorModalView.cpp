/*
 * Turns the optional sections of the panel on or off. Each flag of Init belongs to one section and
 * is applied both ways, so the result doesn't depend on how the section was set before.
 */
#include "game/screens/shell/networkerror/NetworkErrorModalView.h"

#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void NetworkErrorModalView::Describe(TypeBuilder<NetworkErrorModalView>& type)
{
    type.Name("Kwex.Valdor.View.NetworkErrorModalView");
    type.Base<Component>();
    type.Required("SectionCloseButton", &NetworkErrorModalView::SectionCloseButton);
    type.Required("SectionErrorCode", &NetworkErrorModalView::SectionErrorCode);
    type.Required("SectionContactUs", &NetworkErrorModalView::SectionContactUs);
}
LIST_TYPE(NetworkErrorModalView);

void NetworkErrorModalView::Init(bool showCloseButton, bool showErrorCode, bool showContactUs)
{
    SectionCloseButton->SetActive(showCloseButton);
    SectionErrorCode->SetActive(showErrorCode);
    SectionContactUs->SetActive(showContactUs);
}

} // namespace Kwex::Valdor
