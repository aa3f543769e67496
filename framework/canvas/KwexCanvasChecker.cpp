/*
 * Tests the canvas and its scaler at the start and throws at the first condition that fails, so
 * later ones stay unreported until that one is met. AutoFix applies the shared canvas settings,
 * which satisfy the checks on layer, mode and pixel perfection.
 */
#include "framework/canvas/KwexCanvasChecker.h"

#include "engine/canvas/Canvas.h"
#include "engine/objects/SceneObject.h"
#include "framework/canvas/CanvasExtension.h"
#include "framework/canvas/ZCanvasScaler.h"

namespace Kwex::Tamber {

static void Require(bool holds, const char* complaint)
{
    if (!holds)
        throw InvalidOperationError(complaint);
}

void KwexCanvasChecker::Describe(TypeBuilder<KwexCanvasChecker>& type)
{
    type.Name("Kwex.Tamber.Orbis.Util.KwexCanvasChecker");
    type.Base<Component>();
    type.Method("AutoFix", &KwexCanvasChecker::AutoFix);
}
LIST_TYPE(KwexCanvasChecker);

void KwexCanvasChecker::AutoFix()
{
    // This also clears the canvas's camera, which has to be set again afterwards.
    ApplyKwexSettings(*Owner().Find<Canvas>());
}

void KwexCanvasChecker::OnStarted()
{
    const ObjectRef<Canvas> canvas = Owner().Find<Canvas>();
    // Has to come first, because the checks below read through the canvas.
    Require(bool(canvas), "SceneController precisa de um canvas");
    Require(Owner().Layer == InterfaceLayer, "Canvas layer precisa ser UI (5)");
    Require(canvas->Mode() == CanvasMode::Camera, "Canvas renderMode precisa ser ScreenSpaceCamera");
    Require(!canvas->IsPixelPerfect(), "Canvas pixelPerfect precisa ser false");

    const ObjectRef<ZCanvasScaler> scaler = Owner().Find<ZCanvasScaler>();
    Require(bool(scaler), "Componente ZCanvasScaler não foi implementado.");
    Require(scaler->Mode == ScaleMode::ScaleWithScreenSize, "ZCanvasScaler uiScaleMode precisa ser ScaleWithScreenSize");
    Require(scaler->MatchMode == ScreenMatchMode::Expand, "ZCanvasScaler screenMatchMode precisa ser Expand");
    // Compared with a tolerance, as it is a float: 99.5 passes and 101 does not.
    Require(std::abs(scaler->ReferencePixelsPerUnit - 100) <= 0.5f, "ZCanvasScaler referencePixelsPerUnit precisa ser 100");
}

} // namespace Kwex::Tamber
