#pragma once
#include "engine/physics/Shape.h"

#include <vector>

namespace Orbis {

template <class T>
class TypeBuilder;

/// Who is to walk a graph.
struct Walker {
    static void Describe(TypeBuilder<Walker>& type);

    bool operator==(const Walker&) const = default;

    float Radius = 0.6f; // nothing nearer to a wall or an edge belongs to the graph
    float Height = 1.5f;
    float Climb = 0.45f; // up or down
    float Slope = 50;
    float Berth = 1.5f;     // so much further paths keep off walls and edges, where there is room
    float CellSize = 0.25f; // of the scan: halving it makes that four times as long
};

/// All that a scan needs of the world, as plain values for another thread.
struct Survey {
    struct Solid {
        CollisionShape Shape;
        Pose Place;

        bool operator==(const Solid&) const = default;
    };

    struct Link {
        Vector3 Start;
        Vector3 End;
        bool IsOneWay;

        bool operator==(const Link&) const = default;
    };

    bool operator==(const Survey&) const = default;

    Vector3 Centre{0};
    Vector3 Size{0};
    Orbis::Walker Walker;
    std::vector<Solid> Solids;
    std::vector<Link> Links;
};

} // namespace Orbis
