#pragma once
#include "engine/base/LayerMask.h"
#include "engine/base/Layers.h"
#include "engine/navigation/Survey.h"
#include "engine/objects/Component.h"

#include <atomic>
#include <optional>

namespace Orbis {

class NavigationLink;
class WalkMesh;

/// Where one can walk: what a scan has made of the solid colliders inside a box, and of the links that were switched on.
/// Until the first scan has ended, nothing is near and nothing connected.
class NavigationGraph final : public Component {
public:
    static void Describe(TypeBuilder<NavigationGraph>& type);

    /// The one that seekers ask: of those that run, the first. Absent if there is none.
    static ObjectRef<NavigationGraph> Active();

    // The next scan reads these.
    Vector3 Centre{0}; // in the world
    Vector3 Size{100, 20, 100};
    LayerMask Scanned = LayerMask::Only(Layers::Default) | LayerMask::Only(Layers::Ground) | LayerMask::Only(Layers::SafeGround)
        | LayerMask::Only(Layers::Wall) | LayerMask::Only(Layers::BotsOnly);
    Orbis::Walker Walker;

    /// Where no way leads to a goal, FindPath then gives the one to the reachable point nearest to it.
    bool GoesPartWay = false;

    /// Begins a scan on another thread, unless one is under way; the old graph answers meanwhile. If nothing has changed since
    /// the last one, it is done at once.
    void Scan();
    bool IsScanning() const { return ScanProgress != nullptr; }
    float Progress() const { return ScanProgress ? ScanProgress->load() : 1; }
    bool HasScanned() const { return HasResult; }

    std::optional<Vector3> NearestPoint(Vector3 point) const;

    /// Is there a way between the graph's points nearest to these?
    bool AreConnected(Vector3 from, Vector3 to) const;

    /// That way, as points at most half a metre apart, clear of edges where there is room. Empty if there is none.
    std::vector<Vector3> FindPath(Vector3 from, Vector3 to) const;

private:
    using LinkList = std::vector<ObjectRef<NavigationLink>>;

    void OnEnabled() override;
    void OnDisabled() override;
    Task<> BuildLater(LinkList links);
    WalkMesh* MeshWithCosts() const;

    Survey LastSurvey;
    std::shared_ptr<WalkMesh> Mesh;
    LinkList Links; // those of Mesh
    std::shared_ptr<std::atomic<float>> ScanProgress;
    bool HasResult = false;
};

} // namespace Orbis
