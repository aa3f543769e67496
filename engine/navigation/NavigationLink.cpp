/*
 * Reads a link's two points afresh from its owner and from End at each call, and keeps the link in
 * Navigation's list from OnEnabled until OnDisabled.
 */
#include "engine/navigation/NavigationLink.h"

#include "engine/host/Engine.h"
#include "engine/navigation/Navigation.h"
#include "engine/objects/SceneObject.h"

namespace Orbis {

void NavigationLink::Describe(TypeBuilder<NavigationLink>& type)
{
    type.Name("Orbis.NavigationLink");
    type.Base<Component>();
    type.Required("End", &NavigationLink::End);
    type.Member("CostFactor", &NavigationLink::CostFactor);
    type.Member("IsOneWay", &NavigationLink::IsOneWay);
}
LIST_TYPE(NavigationLink);

Vector3 NavigationLink::StartPoint() const
{
    return Owner().Position();
}

Vector3 NavigationLink::EndPoint() const
{
    // End must be set before this is called, hence Required in Describe.
    return End->Position();
}

void NavigationLink::OnEnabled()
{
    Engine::Get<Navigation>().Links.push_back(this);
}

void NavigationLink::OnDisabled()
{
    std::erase(Engine::Get<Navigation>().Links, this);
}

} // namespace Orbis
