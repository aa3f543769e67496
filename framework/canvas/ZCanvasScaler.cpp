/*
 * Fixes a canvas scaler to expanding from a reference resolution, on creation and over whatever
 * mode was loaded.
 */
#include "framework/canvas/ZCanvasScaler.h"

namespace Kwex::Tamber {

void ZCanvasScaler::Describe(TypeBuilder<ZCanvasScaler>& type)
{
    type.Name("Kwex.Tamber.Orbis.Util.ZCanvasScaler");
    type.Base<CanvasScaler>();
}
LIST_TYPE(ZCanvasScaler);

void ZCanvasScaler::Init()
{
    Mode = ScaleMode::ScaleWithScreenSize;
    MatchMode = ScreenMatchMode::Expand;
}

void ZCanvasScaler::ApplyReferenceResolution(Vector2 size)
{
    // Stored first, since Apply is handed no size.
    ReferenceResolution = size;
    Apply();
}

} // namespace Kwex::Tamber
