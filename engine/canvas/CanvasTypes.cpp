/*
 * Enters the canvas components in a type registry: rectangles and canvases first, then what is
 * drawn, touched or masked, then the layout parts. Last it has the theme lend its colours, so one
 * call does both jobs. The bases Graphic and LayoutGroup are not in the lists.
 */
#include "engine/canvas/CanvasTypes.h"

#include "engine/base/TypeRegistry.h"
#include "engine/canvas/AspectFitter.h"
#include "engine/canvas/Box.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/ContentFitter.h"
#include "engine/canvas/GridGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Rectangle.h"
#include "engine/canvas/RectangleMask.h"
#include "engine/canvas/ShapeMask.h"
#include "engine/canvas/Theme.h"
#include "engine/canvas/TouchArea.h"

namespace Orbis {

void AddCanvasTypes(TypeRegistry& types)
{
    types.Add<Rectangle, Canvas, CanvasScaler, CanvasGroup, Raycaster>();
    types.Add<Box, Image, RawImage, TouchArea, RectangleMask, ShapeMask>();
    types.Add<HorizontalGroup, VerticalGroup, GridGroup, LayoutElement, AspectFitter, ContentFitter>();
    Theme::LendColours();
}

} // namespace Orbis
