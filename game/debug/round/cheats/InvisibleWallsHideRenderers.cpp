/*
 * Gathers the mesh renderers below its object once, at the start, and turns them off.
 * ShowRenderers works on that same list, so it does nothing before the start and passes over
 * renderers added later.
 */
#include "game/debug/round/cheats/InvisibleWallsHideRenderers.h"

#include "engine/graphics/MeshRenderer.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void InvisibleWallsHideRenderers::Describe(TypeBuilder<InvisibleWallsHideRenderers>& type)
{
    type.Name("Kwex.Valdor.Debug.InvisibleWallsHideRenderers");
    type.Base<Component>();
    type.Method("ShowRenderers", &InvisibleWallsHideRenderers::ShowRenderers);
}
LIST_TYPE(InvisibleWallsHideRenderers);

void InvisibleWallsHideRenderers::OnStarted()
{
    Renderers = Owner().FindAllBelow<MeshRenderer>();
    ShowRenderers(false);
}

void InvisibleWallsHideRenderers::ShowRenderers(bool show)
{
    // The list outlives what it refers to, so renderers destroyed since the start are skipped.
    for (const ObjectRef<MeshRenderer>& renderer : Renderers)
        if (renderer)
            renderer->SetEnabled(show);
}

} // namespace Kwex::Valdor
