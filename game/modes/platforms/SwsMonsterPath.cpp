/*
 * Computes a monster's bouncing way over a rectangle from a seed. The constructor draws the start
 * and heading, CalculateCollision finds the next edge and the whole steps until there, and
 * AdvanceTo spends elapsed steps, calling Bounce whenever they run out. The draws must keep their
 * order, or clients with the same seed would disagree.
 */
#include "game/modes/platforms/SwsMonsterPath.h"

#include "game/modes/common/seeds/SeededRandom.h"

namespace Kwex::Valdor {

static float Cross2d(Vector2 a, Vector2 b)
{
    return a.x * b.y - a.y * b.x;
}

static Vector2 Normalised2d(Vector2 vector)
{
    // A vector of almost no length becomes zero, as normalising it would give NaN.
    return glm::length(vector) > 1e-5f ? glm::normalize(vector) : Vector2(0);
}

SwsMonsterPath::SwsMonsterPath(Rect area, float speed, std::int32_t seed, TimeSpan begin) : Stride(speed * 8), LastUpdate(begin)
{
    constexpr float Margin = 0.5f;
    SeededRandom random(seed);
    const auto drawPair
        = [&random] { return Vector2{float(random.NextDouble()), float(random.NextDouble())}; }; // braces keep the order
    // Starts half a metre inside the edges: along a side of 6 metres the draw covers the middle 5.
    Position = area.Corner() + Margin + (area.Size() - 2 * Margin) * drawPair();
    Direcao2 = Normalised2d(drawPair());

    const Vector2 nearLeft{area.Left, area.Bottom}, nearRight{area.Right, area.Bottom};
    const Vector2 farLeft{area.Left, area.Top}, farRight{area.Right, area.Top};
    Arestas = {{{nearLeft, nearRight}, {nearRight, farRight}, {farLeft, farRight}, {nearLeft, farLeft}}};
    CalculateCollision();
}

bool SwsMonsterPath::AdvanceTo(TimeSpan time)
{
    std::int64_t steps = (time - LastUpdate).Ticks / Step.Ticks;
    if (steps <= 0)
        return false;
    // Only whole steps are booked: after 250 ms it moves two steps and keeps 50 ms for the next
    // call.
    LastUpdate.Ticks += steps * Step.Ticks;

    const bool bounces = steps >= CollisionSteps;
    // Ends because CollisionSteps is at least 1 after each bounce.
    while (steps >= CollisionSteps) {
        steps -= CollisionSteps;
        Bounce();
    }
    Position += Direcao2 * (Stride * float(steps));
    CollisionSteps -= steps;
    return bounces;
}

void SwsMonsterPath::Bounce()
{
    // Set exactly on the edge, which drops the overshoot of the rounded-up steps: 1 metre at 0.4 a
    // step takes 3 steps, not 2.5.
    Position = Collision2;
    if (Parede) {
        const Vector2 along = Arestas[*Parede].End - Arestas[*Parede].Begin;
        Direcao2 = glm::reflect(Direcao2, Normalised2d({-along.y, along.x}));
    }
    CalculateCollision();
}

void SwsMonsterPath::CalculateCollision()
{
    constexpr float Reach = 100;
    const Vector2 ray = Direcao2 * Reach;
    Collision2 = Position;
    for (std::size_t index = 0; index < Arestas.size(); index++) {
        const Vector2 edge = Arestas[index].End - Arestas[index].Begin, toEdge = Arestas[index].Begin - Position;
        const float denominator = Cross2d(ray, edge);
        // The edge just left would be met again at distance 0, and a parallel one has no crossing.
        if (index == Parede || denominator == 0)
            continue;
        // Both are shares of their line. From (2, 1) heading (1, 0), an edge from (6, 0) to (6, 4)
        // gives 16 / 400 = 0.04 of the ray, so 4 metres, and 100 / 400 = 0.25 of the edge.
        const float onRay = Cross2d(toEdge, edge) / denominator, onEdge = Cross2d(toEdge, ray) / denominator;
        if (onRay >= 0 && onRay <= 1 && onEdge >= 0 && onEdge <= 1) {
            Parede = index;
            Collision2 = Position + ray * onRay;
            break;
        }
    }
    // With none, one that has met a corner exactly would never bounce again, and sail off through the air.
    CollisionSteps = std::max<std::int64_t>(std::llround(std::ceil(glm::distance(Position, Collision2) / Stride)), 1);
}

} // namespace Kwex::Valdor
