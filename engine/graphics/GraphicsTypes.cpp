/*
 * Adds the graphics components to the registry it is given; their headers are included here, so
 * that a caller of the function needs none of them.
 */
#include "engine/graphics/GraphicsTypes.h"

#include "engine/base/TypeRegistry.h"
#include "engine/graphics/Atmosphere.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/ContactSpot.h"
#include "engine/graphics/Figure.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/graphics/SpriteRenderer.h"

namespace Orbis {

void AddGraphicsTypes(TypeRegistry& types)
{
    types.Add<Atmosphere, Camera, ContactSpot, Figure, Light, MeshRenderer, SortingGroup, SpriteRenderer>();
}

} // namespace Orbis
