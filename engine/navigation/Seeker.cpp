#include "engine/navigation/Seeker.h"

#include "engine/navigation/NavigationGraph.h"
#include "engine/tasks/Clock.h"

namespace Orbis {

void Seeker::Describe(TypeBuilder<Seeker>& type)
{
    type.Name("Orbis.Seeker");
    type.Base<Component>();
}
LIST_TYPE(Seeker);

void Seeker::StartPath(Vector3 from, Vector3 to, Answer answer)
{
    Waiting = {from, to, std::move(answer), Clock::Current().Frame()};
}

/// On the main thread: a search takes some tens of microseconds, and a seeded run stays repeatable.
void Seeker::OnUpdate()
{
    if (!Waiting || Waiting->Frame == Clock::Current().Frame())
        return;
    const Request request = *std::exchange(Waiting, std::nullopt);
    const ObjectRef<NavigationGraph> graph = NavigationGraph::Active();
    request.Tell(graph ? graph->FindPath(request.From, request.To) : std::vector<Vector3>());
}

} // namespace Orbis
