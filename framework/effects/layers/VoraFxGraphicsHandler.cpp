/*
 * Runs the queued callbacks a single time, on the first `CheckStart`, whichever event brings it.
 */
#include "framework/effects/layers/VoraFxGraphicsHandler.h"

#include "engine/base/TypeBuilder.h"

namespace Kwex::Tamber {

void VoraFxGraphicsHandler::Describe(TypeBuilder<VoraFxGraphicsHandler>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.VoraFxGraphicsHandler");
    type.Base<Component>();
}
LIST_TYPE(VoraFxGraphicsHandler);

void VoraFxGraphicsHandler::CheckStart()
{
    if (std::exchange(HasStarted, true))
        return;
    // The list is emptied before the calls, so a callback may add another without disturbing the
    // loop.
    for (const auto& action : std::exchange(CallBack, {}))
        action();
}

} // namespace Kwex::Tamber
