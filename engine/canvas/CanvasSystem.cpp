/*
 * Runs the canvases' update: fit, layout, listeners, a second layout, vertices, ranks and runs, in
 * that order, as each step reads what the one before has settled. It happens in the layout phase
 * and again when the renderer prepares to draw, where it picks up marks made in between.
 */
#include "engine/canvas/CanvasSystem.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasMesh.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"
#include "engine/objects/Scene.h"

namespace Orbis {

namespace {

int DepthOf(const SceneObject* object)
{
    int depth = 0;
    for (; object->Parent(); object = object->Parent())
        depth++;
    return depth;
}

/// Depth first; scenes in the order in which they were made.
bool ComesBefore(const SceneObject* first, const SceneObject* second)
{
    // The deeper object climbs to the other's level. If both then are the same, one lies above the
    // other, and the upper one comes first.
    const int deeper = DepthOf(first) - DepthOf(second);
    for (int i = 0; i < deeper; i++)
        first = first->Parent();
    for (int i = 0; i < -deeper; i++)
        second = second->Parent();
    if (first == second)
        return deeper < 0;
    // Ends at siblings, or at the tops of two trees, whose parents are both null.
    while (first->Parent() != second->Parent()) {
        first = first->Parent();
        second = second->Parent();
    }
    Scene* const firstScene = first->HomeScene();
    Scene* const secondScene = second->HomeScene();
    if (firstScene == secondScene)
        return first->SiblingIndex() < second->SiblingIndex();
    return firstScene && secondScene && firstScene->Top().Id() < secondScene->Top().Id();
}

} // namespace

CanvasSystem::CanvasSystem() : Materials(CanvasRuns::Materials::Make())
{
    BeforeDrawing = Engine::Get<Renderer>().Preparing.Subscribe([this] { Update(); });
}

CanvasSystem::~CanvasSystem() = default;

CanvasSystem& CanvasSystem::Current()
{
    return Engine::Get<CanvasSystem>();
}

CanvasSystem::Counts CanvasSystem::Work() const
{
    return {Layout.Measured, Layout.Arranged, Vertices.Settled, Vertices.Written, Ordered};
}

void CanvasSystem::Run(FramePhase phase)
{
    if (phase == FramePhase::Layout)
        Update();
}

void CanvasSystem::Stop()
{
    Materials = {};
}

void CanvasSystem::Update()
{
    // A listener or graphic that asks for an update during one gets nothing more; the outer update
    // goes on.
    if (std::exchange(IsUpdating, true))
        return;
    Guard([this] {
        for (std::size_t i = 0; i < Canvases.size(); i++)
            Canvases[i]->Fit();
        Layout.Run();
        Layout.TellResized();
        LaidOut();
        // Lays out what the listeners have just changed. They are not told again in this update.
        Layout.Run();
        Paint();
    });
    IsUpdating = false;
}

void CanvasSystem::Paint()
{
    Vertices.Run();
    // Read after the first run, because writing a graphic can set it. If the second run sets it
    // again, that waits for the next update.
    if (std::exchange(AreAllStale, false)) {
        for (const Canvas* const canvas : Canvases)
            if (canvas->Mesh)
                for (Graphic* const graphic : canvas->Mesh->Tenants())
                    graphic->MarkVertices();
        Vertices.Run();
    }
    Rank();
    for (Canvas* const canvas : Canvases) {
        const Rectangle* const place = Rectangle::Of(canvas->Owner());
        if (canvas->Mesh && place && place->Home)
            Ordered += canvas->Mesh->Finish(*place, Materials);
        // Canvases without a mesh are presented too, and ranks are set before any is.
        canvas->Present();
    }
}

/// Only canvases that sort alike are ever compared, and there are few of those.
void CanvasSystem::Rank()
{
    for (Canvas* const canvas : Canvases) {
        if (!canvas->Mesh)
            continue;
        const auto liesBelow = [&](const Canvas* other) {
            return other != canvas && other->Mesh && other->Order == canvas->Order && other->Layer == canvas->Layer
                && ComesBefore(&other->Owner(), &canvas->Owner());
        };
        // Counting those below gives the place: three canvases that sort alike get 0, 1 and 2 in
        // tree order.
        canvas->Sequence = int(std::ranges::count_if(Canvases, liesBelow));
    }
}

} // namespace Orbis
