#pragma once
#include "engine/base/Maths.h"
#include "engine/base/Rect.h"
#include "engine/base/TimeSpan.h"
#include "game/Valdor.h"

#include <array>
#include <optional>

namespace Kwex::Valdor {

/// A monster's way across its platform, seen from above: straight lines, mirrored at the edges. It goes in whole steps of the
/// server's time and starts anew from each bounce, so it comes out the same however a client's ticks fall.
class SwsMonsterPath {
public:
    static constexpr TimeSpan Step = TimeSpan::FromMilliseconds(100);

    SwsMonsterPath(Rect area, float speed, std::int32_t seed, TimeSpan begin);

    /// Whether it bounced on the way.
    bool AdvanceTo(TimeSpan time);

    Vector2 Position; ///< x and z
    Vector2 Direcao2; ///< its heading

private:
    struct Edge {
        Vector2 Begin;
        Vector2 End;
    };

    void Bounce();
    void CalculateCollision();

    float Stride; // metres a step
    std::array<Edge, 4> Arestas;
    std::optional<std::size_t> Parede; // the edge that it is heading for
    Vector2 Collision2{0};
    std::int64_t CollisionSteps = 0; // until there
    TimeSpan LastUpdate;
};

} // namespace Kwex::Valdor
