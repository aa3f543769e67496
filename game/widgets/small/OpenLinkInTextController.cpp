/*
 * Turns a tap on a label into the id of the link under it and hands that to the callback, with a
 * click sound.
 */
#include "game/widgets/small/OpenLinkInTextController.h"

#include "engine/text/Label.h"
#include "game/audio/AudioManager.h"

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
    const auto link = Text->LinkAt(event.Position);
    // A tap beside the links, on one with an empty id or before Init does nothing, and makes no
    // sound.
    if (!link || link->empty() || !OpenLink)
        return;
    AudioManager::PlayFeedback();
    OpenLink(*link);
}

} // namespace Kwex::Valdor
