#pragma once
#include "engine/graphics/InterimSurface.h"
#include "engine/graphics/Painter.h"
#include "engine/host/System.h"
#include "engine/objects/Event.h"
#include "engine/objects/Scene.h"

namespace Orbis {

class Atmosphere;
class Drawable;
class Light;
class SortingGroup;

/// Draws each frame: the running cameras by their order, then the overlay. `Engine::Get<Renderer>()`.
/// Where nobody looks (headless, minimised, a context without a window) nothing is drawn until a picture is asked for,
/// but cameras are announced as if they had drawn.
class Renderer final : public System {
public:
    Renderer();
    ~Renderer() override;

    void Run(FramePhase phase) override;
    void Stop() override { Newcomers.clear(); }
    void Count(Census& census) override;

    bool CanDraw() const;

    /// Draws the screen as it is now into memory. Throws InvalidOperationError without a context.
    Picture TakePicture();

    /// Of the last picture.
    DrawCounts Counts() const;

    /// Before drawing outside the frame's order: whoever builds vertices late in the frame does it now.
    Event<> Preparing;
    /// After a camera has drawn.
    Event<Camera&> Rendered;

    /// For measuring: draws and presents every frame though no window shows it.
    bool DrawsUnseen = false;

private:
    friend class Atmosphere;
    friend class Camera;
    friend class Drawable;
    friend class DrawnLayer;
    friend class Light;
    friend class RenderTarget;
    friend class SortingGroup;

    /// Also for one that is being destroyed, which equals any other such.
    template <class T>
    static void Drop(std::vector<ObjectRef<T>>& list, const T& component)
    {
        std::erase_if(list, [&](const ObjectRef<T>& known) { return known.Life() == component.Life(); });
    }

    void Add(DrawnLayer& layer);
    void Remove(DrawnLayer& layer);

    void DrawNow(Camera& camera);
    void Cover(Surface surface, Texture& source, Material& material);

    Painter& Prepare();
    void Rehearse();
    void SortCameras();
    void DrawUntilComplete(const std::function<void()>& draw);
    void DrawScreen(Surface screen);
    void DrawIntoTarget(const Camera& camera);
    void Draw(const Camera& camera, Surface surface);
    void DrawOverlay(Surface screen);
    void Collect(const Camera& camera);
    Sorting SortingOf(const SceneObject& object, Sorting own) const;
    void Announce(Camera& camera);

    // All that runs, in the order in which it began to.
    std::vector<ObjectRef<Camera>> Cameras;
    std::vector<ObjectRef<Drawable>> Drawables;
    std::vector<DrawnLayer*> Layers;
    std::vector<ObjectRef<Light>> Lights;
    std::vector<ObjectRef<Atmosphere>> Atmospheres;
    int SortingGroups = 0;

    Subscription Loading;
    std::vector<Ref<Scene>> Newcomers; // loaded since the last picture

    std::vector<ObjectRef<Camera>> Sorted;
    std::optional<Painter> Brush; // made when first needed, so that a headless engine reads no shader for it
    InterimSurface Interim;
    DrawList List;
};

} // namespace Orbis
