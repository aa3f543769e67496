/*
 * Three scene components that share no state: a trigger that passes on the bots touching it, a
 * timer that redraws the cost of a link, and a switch for what is drawn below an object. Each acts
 * on its own and leaves the reaction to others, such as the subscribers of the zone.
 */
#include "game/match/bots/NavigationAids.h"

#include "engine/base/Random.h"
#include "engine/graphics/Drawable.h"
#include "engine/navigation/NavigationLink.h"
#include "game/pawns/PlayerPart.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

void AStarZone::Describe(TypeBuilder<AStarZone>& type)
{
    type.Name("Kwex.Valdor.AStarZone");
    type.Base<Component>();
}
LIST_TYPE(AStarZone);

void AStarZone::OnTriggerEnter(const Touch& touch)
{
    // Touches by anything without a bot controller, a human player's pawn included, raise no
    // event.
    if (const auto bot = PlayerPart<RunnerBotController>(touch))
        OnEnterZone(*this, *bot);
}

void NodeLinkRandomCost::Describe(TypeBuilder<NodeLinkRandomCost>& type)
{
    type.Name("Kwex.Valdor.NodeLinkRandomCost");
    type.Base<Component>();
    type.Member("MinCost", &NodeLinkRandomCost::MinCost);
    type.Member("MaxCost", &NodeLinkRandomCost::MaxCost);
    type.Member("ChangeInterval", &NodeLinkRandomCost::ChangeInterval);
}
LIST_TYPE(NodeLinkRandomCost);

void NodeLinkRandomCost::OnStarted()
{
    // Falls between one and two intervals, so 1 to 2 seconds by default; until then the link keeps
    // the cost it was given.
    const float first = Random::Range(0.f, ChangeInterval) + ChangeInterval; // so that links don't change together
    CallRepeatedly(
        first, ChangeInterval, [this] { Owner().Find<NavigationLink>()->CostFactor = Random::Range(MinCost, MaxCost); });
}

void MapCollidersController::Describe(TypeBuilder<MapCollidersController>& type)
{
    type.Name("Kwex.Valdor.MapCollidersController");
    type.Base<Component>();
    type.Method("EnableRenderers", &MapCollidersController::EnableRenderers);
    type.Method("DisableRenderers", &MapCollidersController::DisableRenderers);
}
LIST_TYPE(MapCollidersController);

void MapCollidersController::ShowAll(bool isShown) const
{
    // Only drawing is switched, so the colliders go on working while hidden.
    for (const ObjectRef<Drawable>& drawable : Owner().FindAllBelow<Drawable>())
        drawable->SetEnabled(isShown);
}

} // namespace Kwex::Valdor
