#include "engine/animation/AnimatorMachine.h"
#include "engine/graphics/Material.h"
#include "engine/input/InputActions.h"
#include "engine/text/Font.h"
#include "tools/content/ContentChecker.h"

namespace Orbis {

void AddGameRules(ContentChecker& checker)
{
    checker.Kinds = {
        {"scenes/", ".json", &TypeOf<SceneObject>},
        {"templates/", ".json", &TypeOf<SceneObject>},
        {"animators/", ".json", &TypeOf<AnimatorMachine>},
        {"materials/", ".json", &TypeOf<Material>},
        {"fonts/", ".json", &TypeOf<Font>},
        {"input/", ".json", &TypeOf<InputActions>},
    };
}

} // namespace Orbis
