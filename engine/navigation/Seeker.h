#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <optional>
#include <vector>

namespace Orbis {

/// Asks the active graph for one path at a time. The answer comes in a later frame, and only for the newest request.
class Seeker final : public Component {
public:
    static void Describe(TypeBuilder<Seeker>& type);

    /// Gets what NavigationGraph::FindPath gives.
    using Answer = std::function<void(std::vector<Vector3> path)>;

    void StartPath(Vector3 from, Vector3 to, Answer answer);
    void Cancel() { Waiting.reset(); }

private:
    struct Request {
        Vector3 From;
        Vector3 To;
        Answer Tell;
        std::uint64_t Frame;
    };

    void OnUpdate() override;

    std::optional<Request> Waiting;
};

} // namespace Orbis
