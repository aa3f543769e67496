/*
 * Provides the loading picture as a canvas that is switched on and off, with optional texts for
 * player and version. Subclasses supply those texts through GetPlayerId and GetVersion, which are
 * read anew at each Show.
 */
#include "framework/scenes/loading/BaseLoadingController.h"

#include "engine/canvas/Canvas.h"
#include "engine/objects/SceneObject.h"
#include "framework/canvas/BaseTextController.h"

namespace Kwex::Tamber {

void BaseLoadingController::Describe(TypeBuilder<BaseLoadingController>& type)
{
    type.Name("Kwex.Tamber.Engine.Load.BaseLoadingController");
    type.Base<Component>();
    type.Required("Canvas", &BaseLoadingController::Canvas);
}

void CanvasLoadingController::Describe(TypeBuilder<CanvasLoadingController>& type)
{
    type.Name("Kwex.Tamber.Engine.Load.CanvasLoadingController");
    type.Base<BaseLoadingController>();
    // Optional, unlike the canvas: Show skips a text that is not assigned.
    type.Member("PlayerIdTextController", &CanvasLoadingController::PlayerIdTextController);
    type.Member("VersionTextController", &CanvasLoadingController::VersionTextController);
}
LIST_TYPE(CanvasLoadingController);

void CanvasLoadingController::Show(std::function<void()> onShowComplete)
{
    // Filled before the canvas goes on, so that no old text is seen.
    if (PlayerIdTextController)
        PlayerIdTextController->SetText(GetPlayerId());
    if (VersionTextController)
        VersionTextController->SetText(GetVersion());
    Canvas->Owner().SetActive(true);
    // With no animation to wait for, the callback runs before Show returns; a caller must have its
    // own state ready by then.
    if (onShowComplete)
        onShowComplete();
}

void CanvasLoadingController::Hide()
{
    Canvas->Owner().SetActive(false);
}

} // namespace Kwex::Tamber
