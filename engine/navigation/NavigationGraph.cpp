#include "engine/navigation/NavigationGraph.h"

#include "engine/base/Finally.h"
#include "engine/host/Engine.h"
#include "engine/navigation/Navigation.h"
#include "engine/navigation/NavigationLink.h"
#include "engine/navigation/WalkMesh.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/tasks/Tasks.h"

namespace Orbis {

void Walker::Describe(TypeBuilder<Walker>& type)
{
    type.Name("Orbis.Walker");
    type.Member("Radius", &Walker::Radius);
    type.Member("Height", &Walker::Height);
    type.Member("Climb", &Walker::Climb);
    type.Member("Slope", &Walker::Slope);
    type.Member("Berth", &Walker::Berth);
    type.Member("CellSize", &Walker::CellSize);
}

void NavigationGraph::Describe(TypeBuilder<NavigationGraph>& type)
{
    type.Name("Orbis.NavigationGraph");
    type.Base<Component>();
    type.Member("Centre", &NavigationGraph::Centre);
    type.Member("Size", &NavigationGraph::Size);
    type.Member("Scanned", &NavigationGraph::Scanned);
    type.Member("Walker", &NavigationGraph::Walker);
    type.Member("GoesPartWay", &NavigationGraph::GoesPartWay);
}
LIST_TYPE(NavigationGraph);

ObjectRef<NavigationGraph> NavigationGraph::Active()
{
    for (NavigationGraph* const graph : Engine::Get<Navigation>().Graphs)
        if (graph->IsAlive())
            return graph;
    return nullptr;
}

void NavigationGraph::OnEnabled()
{
    Engine::Get<Navigation>().Graphs.push_back(this);
}

void NavigationGraph::OnDisabled()
{
    std::erase(Engine::Get<Navigation>().Graphs, this);
}

void NavigationGraph::Scan()
{
    if (IsScanning())
        return;
    if (!(Walker.CellSize > 0 && Size.x > 0 && Size.y > 0 && Size.z > 0))
        throw ArgumentError("A navigation graph needs a Size and a CellSize above 0.");
    Survey survey{Centre, Size, Walker};
    for (const ObjectRef<Collider>& collider : Physics::SolidsNear(Bounds::Around(Centre, Size), Scanned))
        survey.Solids.push_back({collider->WorldShape(), collider->WorldPose()});
    LinkList links;
    for (NavigationLink* const link : Engine::Get<Navigation>().Links)
        if (link->IsAlive() && link->End) {
            survey.Links.push_back({link->StartPoint(), link->EndPoint(), link->IsOneWay});
            links.emplace_back(link);
        }
    if (HasResult && survey == LastSurvey && links == Links)
        return;
    LastSurvey = std::move(survey);
    BuildLater(std::move(links)).Forget();
}

Task<> NavigationGraph::BuildLater(LinkList links)
{
    ScanProgress = std::make_shared<std::atomic<float>>(0);
    const Finally end([this] {
        ScanProgress = nullptr;
        HasResult = true; // also after a failure, which is logged: nobody shall wait for ever
    });
    Mesh = co_await RunOnWorker([survey = LastSurvey, progress = ScanProgress] { return WalkMesh::Build(survey, *progress); });
    Links = std::move(links);
}

WalkMesh* NavigationGraph::MeshWithCosts() const
{
    for (std::size_t i = 0; Mesh && i < Links.size(); i++)
        Mesh->SetLinkCost(i, Links[i] && Links[i]->IsRunning() ? std::optional(Links[i]->CostFactor) : std::nullopt);
    return Mesh.get();
}

std::optional<Vector3> NavigationGraph::NearestPoint(Vector3 point) const
{
    return Mesh ? Mesh->NearestPoint(point) : std::nullopt;
}

bool NavigationGraph::AreConnected(Vector3 from, Vector3 to) const
{
    return Mesh && MeshWithCosts()->AreConnected(from, to);
}

std::vector<Vector3> NavigationGraph::FindPath(Vector3 from, Vector3 to) const
{
    return Mesh ? MeshWithCosts()->FindPath(from, to, GoesPartWay) : std::vector<Vector3>();
}

} // namespace Orbis
