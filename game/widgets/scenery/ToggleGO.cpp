/*
 * Flips each listed object by its own state, not to a common one, so a list of one shown and one
 * hidden object swaps the two.
 */
#include "game/widgets/scenery/ToggleGO.h"

#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void ToggleGO::Describe(TypeBuilder<ToggleGO>& type)
{
    type.Name("Kwex.Valdor.Vfx.Cardboards.ToggleGO");
    type.Base<Component>();
    type.Member("Objects", &ToggleGO::Objects);
    type.Method("Toggle", &ToggleGO::Toggle);
}
LIST_TYPE(ToggleGO);

void ToggleGO::Toggle()
{
    for (const ObjectRef<SceneObject>& object : Objects)
        object->SetActive(!object->IsActive());
}

} // namespace Kwex::Valdor
