#pragma once
#include "engine/host/System.h"

#include <vector>

namespace Orbis {

class NavigationGraph;
class NavigationLink;

/// The graphs and links that run, which add and remove themselves.
struct Navigation final : System {
    std::vector<NavigationGraph*> Graphs;
    std::vector<NavigationLink*> Links;
};

} // namespace Orbis
