/*
 * Keeps a list of registered indicators and hands it to SortByDistance on each late update. That
 * drops the destroyed ones as it orders the rest, so they need no call to unregister.
 */
#include "game/match/display/followers/WorldToCanvasSorter.h"

#include "game/match/display/followers/SortByDistance.h"
#include "game/match/display/followers/WorldToCanvasTransformer.h"

namespace Kwex::Valdor {

void WorldToCanvasSorter::Describe(TypeBuilder<WorldToCanvasSorter>& type)
{
    type.Name("Kwex.Valdor.Controller.UiInfoDisplay.WorldToCanvasSorter");
    type.Base<Component>();
    type.Member("W2CTransformers", &WorldToCanvasSorter::W2CTransformers);
}
LIST_TYPE(WorldToCanvasSorter);

void WorldToCanvasSorter::RegisterW2CTransform(WorldToCanvasTransformer& transformer)
{
    // Listed twice, an indicator would be given two places in every sort.
    if (std::ranges::find(W2CTransformers, ObjectRef(transformer)) == W2CTransformers.end())
        W2CTransformers.emplace_back(transformer);
}

void WorldToCanvasSorter::OnLateUpdate()
{
    SortByDistance(W2CTransformers);
}

} // namespace Kwex::Valdor
