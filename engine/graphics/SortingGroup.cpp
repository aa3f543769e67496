/*
 * Keeps the renderer's count of enabled sorting groups. OnEnabled adds one and OnDisabled takes
 * one away, so the calls must come in pairs or the count drifts.
 */
#include "engine/graphics/SortingGroup.h"

#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"

namespace Orbis {

void SortingGroup::Describe(TypeBuilder<SortingGroup>& type)
{
    type.Name("Orbis.SortingGroup");
    type.Base<Component>();
    type.Member("SortingLayer", &SortingGroup::SortingLayer);
    type.Member("SortingOrder", &SortingGroup::SortingOrder);
}
LIST_TYPE(SortingGroup);

void SortingGroup::OnEnabled()
{
    Engine::Get<Renderer>().SortingGroups++;
}

void SortingGroup::OnDisabled()
{
    Engine::Get<Renderer>().SortingGroups--;
}

} // namespace Orbis
