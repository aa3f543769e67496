#include "engine/host/EngineTypes.h"

#include "engine/animation/Animator.h"
#include "engine/base/TypeRegistry.h"
#include "engine/canvas/CanvasTypes.h"
#include "engine/effects/Line.h"
#include "engine/effects/Particles.h"
#include "engine/effects/Trail.h"
#include "engine/graphics/GraphicsTypes.h"
#include "engine/input/InputTypes.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/AudioSource.h"
#include "engine/text/TextTypes.h"
#include "engine/widgets/WidgetTypes.h"

namespace Orbis {

void AddEngineTypes(TypeRegistry& types)
{
    types.Add<SceneObject>();
    AddGraphicsTypes(types);
    AddTextTypes(types);
    AddInputTypes(types);
    AddWidgetTypes(types);
    AddCanvasTypes(types);
    types.Add<Animator, AudioSource, Line, Particles, Trail>();
}

} // namespace Orbis
