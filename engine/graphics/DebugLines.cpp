/*
 * Collects strokes in a queue and rewrites them all as quads of one layer in the layout phase of a
 * frame. `Line` adds one stroke and `Sphere` adds many through `Line`. Strokes whose time is over
 * leave the queue after the writing.
 */
#include "engine/graphics/DebugLines.h"

#include "engine/graphics/DrawnLayer.h"
#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"

#include <deque>

namespace Orbis {

namespace {

class DebugLineSystem final : public System {
public:
    DebugLineSystem() { Engine::Get<Renderer>(); }

    void Add(Vector3 from, Vector3 to, Colour colour, float seconds)
    {
        // A stroke without length has no direction to give its vertices.
        if (from == to)
            return;
        if (Strokes.size() == MostStrokes)
            Strokes.pop_front();
        Strokes.push_back({from, to, colour.ToBytes(), Clock::Current().GameTime() + TimeSpan::FromSeconds(seconds)});
    }

    void Run(FramePhase phase) override
    {
        // An empty queue still gets one more run while the layer is shown, because that run hides
        // it.
        if (phase != FramePhase::Layout || (Strokes.empty() && !Layer.IsShown()))
            return;
        Write();
        // Erasing comes after writing: a stroke of 0 seconds has already ended by now, yet it
        // stays in the layer until the next layout.
        std::erase_if(Strokes, [now = Clock::Current().GameTime()](const Stroke& stroke) { return stroke.End <= now; });
    }

    void Stop() override
    {
        Layer.SetShown(false);
        Layer.Runs.clear();
    }

private:
    static constexpr std::size_t MostStrokes = 8192;
    static constexpr float HalfWidth = 0.02f;

    struct Stroke {
        Vector3 From;
        Vector3 To;
        PackedColour Colour;
        TimeSpan End;
    };

    /// In the vertices of the ribbons' shader, without round ends.
    void Write()
    {
        Layer.SetShown(!Strokes.empty());
        Layer.ResizeVertices(Strokes.size() * 4);
        Layer.SetQuadIndices(Strokes.size());
        if (Layer.Runs.empty())
            Layer.Runs.push_back({MakeRef<Material>("Ribbon")});
        Layer.Runs[0].IndexCount = std::uint32_t(Strokes.size() * 6);
        for (std::size_t first = 0; const Stroke& stroke : Strokes) {
            const std::span<LayerVertex> quad = Layer.EditVertices(first, 4);
            for (std::size_t corner = 0; corner < 4; corner++) {
                // The corners go around the quad: 0 and 1 at the start, 2 and 3 at the end.
                // Corners 1 and 2 lie 0.02 to one side, 0 and 3 as far to the other, so a line is
                // 0.04 wide.
                const float side = corner == 1 || corner == 2 ? 1 : 0;
                quad[corner] = {.Position = corner < 2 ? stroke.From : stroke.To,
                    .Colour = stroke.Colour,
                    .Uv = {{0, side, (2 * side - 1) * HalfWidth, 0}, {1, 1, 0, 0}},
                    .Normal = stroke.To - stroke.From};
            }
            first += 4;
        }
    }

    std::deque<Stroke> Strokes;
    DrawnLayer Layer;
};

} // namespace

void DebugLines::Line(Vector3 from, Vector3 to, Colour colour, float seconds)
{
    Engine::Get<DebugLineSystem>().Add(from, to, colour, seconds);
}

// Each circle takes 24 lines, so a sphere adds 72 strokes and 113 spheres nearly fill the queue of
// 8192. With a radius of zero all points are equal and `Add` drops the lines.
void DebugLines::Sphere(Vector3 centre, float radius, Colour colour, float seconds)
{
    constexpr int sides = 24;
    for (const auto& [first, second] : {std::pair(Right, Up), std::pair(Up, Forward), std::pair(Forward, Right)}) {
        const auto at = [&](int side) {
            const float angle = glm::two_pi<float>() * float(side) / sides;
            return centre + (first * std::cos(angle) + second * std::sin(angle)) * radius;
        };
        for (int side = 0; side < sides; side++)
            Line(at(side), at(side + 1), colour, seconds);
    }
}

} // namespace Orbis
