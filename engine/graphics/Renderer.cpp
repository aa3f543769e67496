#include "engine/graphics/Renderer.h"

#include "engine/assets/Scenes.h"
#include "engine/graphics/Atmosphere.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Drawable.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/Quality.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"
#include "engine/toys/ToyPictures.h"

#include <algorithm>

namespace Orbis {

namespace {

/// The newest that the camera sees, one of its own scene before any other.
template <class T>
const T* ChooseFor(const Camera& camera, const std::vector<ObjectRef<T>>& running)
{
    const Scene* const home = camera.Owner().HomeScene();
    const T* chosen = nullptr;
    for (const ObjectRef<T>& one : running)
        if (one && camera.Layers.Has(one->Owner().Layer))
            if (!chosen || one->Owner().HomeScene() == home || chosen->Owner().HomeScene() != home)
                chosen = one.Get();
    return chosen;
}

bool LeavesOut(const Camera& camera, const SceneObject& object)
{
    return std::ranges::any_of(camera.LeftOut, [&](const auto& tree) { return tree && tree->Holds(object); });
}

bool Sees(const Camera& camera, const DrawnLayer& layer)
{
    if (layer.Space == LayerSpace::Overlay || (layer.Space == LayerSpace::Camera && layer.Viewer.Get() != &camera))
        return false;
    const SceneObject* const holder = layer.Holder.Readable(); // one that is destroyed still shows in this frame
    if (holder && LeavesOut(camera, *holder))
        return false;
    return camera.Layers.Has(holder ? holder->Layer : 0) || (!holder && layer.Space == LayerSpace::Camera);
}

bool IsBeyond(const DrawnLayer& layer, const Camera& camera, float distance)
{
    const bool isPlaced = layer.Space == LayerSpace::World && layer.Holder;
    return isPlaced && glm::distance(layer.Holder->Position(), camera.Owner().Position()) > distance;
}

const RenderPreset& Preset()
{
    return Engine::Get<Quality>().Preset();
}

/// A camera with a picture of its own shows few things, and these near: a figure in its new outfit must look round on any device.
constexpr float LeastDetailOfPictures = 1.2f;

/// On a large screen round things need more sides to look round. In one step only, or each size of a window that is being
/// dragged would build all meshes anew.
float DetailFor(const Surface& surface)
{
    return Preset().Detail * (std::min(surface.Width, surface.Height) > 1000 ? 1.4f : 1);
}

Surface WindowSurface()
{
    return {0, Engine::Get<Screen>().Width(), Engine::Get<Screen>().Height()};
}

} // namespace

Renderer::Renderer()
    : Loading(Scenes::Current().Loaded.Subscribe([this](Scene& scene, LoadMode) { Newcomers.emplace_back(&scene); }))
{
}

Renderer::~Renderer()
{
    for (DrawnLayer* layer : Layers)
        layer->ShownBy = nullptr;
}

void Renderer::Add(DrawnLayer& layer)
{
    layer.ShownBy = this;
    Layers.push_back(&layer);
}

void Renderer::Remove(DrawnLayer& layer)
{
    layer.ShownBy = nullptr;
    std::erase(Layers, &layer);
}

bool Renderer::CanDraw() const
{
    return Engine::Get<Window>().HasContext();
}

DrawCounts Renderer::Counts() const
{
    return Brush ? Brush->Counts : DrawCounts();
}

void Renderer::Count(Census& census)
{
    census["drawn things"] = Drawables.size() + Layers.size();
    census["textures"] = std::size_t(Texture::LiveCount());
}

void Renderer::Run(FramePhase phase)
{
    if (phase != FramePhase::Render)
        return;
    SortCameras();
    Window& window = Engine::Get<Window>();
    const bool isWatched = (window.IsShown() && !window.IsMinimised()) || DrawsUnseen;
    if (isWatched && CanDraw()) {
        Engine::Get<ToyPictures>().TakeNext();
        Prepare();
        Rehearse();
        Brush->Counts = {};
        DrawScreen(WindowSurface());
        window.Present();
    }
    // Only now, so that no callback changes the scene or the device in the midst of a picture. They may sort again.
    std::vector<ObjectRef<Camera>> drawn = std::move(Sorted);
    for (const ObjectRef<Camera>& camera : drawn)
        if (camera)
            Announce(*camera);
    Sorted = std::move(drawn);
}

void Renderer::Announce(Camera& camera)
{
    Rendered(camera);
    Engine::Current().NotifyRendered();
}

Picture Renderer::TakePicture()
{
    if (!CanDraw())
        throw InvalidOperationError("A picture needs a graphics context: open the window, or an unseen one.");
    Preparing();
    SortCameras();
    Framebuffer film;
    const Surface surface = film.Prepare({WindowSurface().Width, WindowSurface().Height});
    DrawUntilComplete([&] { DrawScreen(surface); });
    Picture picture = surface.Read();
    for (PackedColour& pixel : picture.Pixels())
        pixel.a = 255; // as a window shows it
    return picture;
}

void Renderer::DrawNow(Camera& camera)
{
    Preparing();
    if (CanDraw() && camera.Target)
        DrawUntilComplete([&] { DrawIntoTarget(camera); });
    else if (CanDraw())
        DrawUntilComplete([&] { Draw(camera, WindowSurface()); });
    Announce(camera);
}

/// A window can show a toy's picture a frame later; a single picture can't.
void Renderer::DrawUntilComplete(const std::function<void()>& draw)
{
    do {
        Prepare().Counts = {};
        draw();
    } while (Engine::Get<ToyPictures>().TakeAll());
}

void Renderer::Cover(Surface surface, Texture& source, Material& material)
{
    Prepare().Cover(surface, source, material);
}

Painter& Renderer::Prepare()
{
    static const ShaderWord plain("_PLAIN");
    static const ShaderWord fine("_FINE");
    static const ShaderWord shadows("_MAIN_LIGHT_SHADOWS");
    static const ShaderWord time("_Time");
    GpuName::DeleteReleased();
    // Game seconds. They start anew each hour, as a float would soon be too coarse for a frame.
    Material::Globals().SetFloat(time, float(std::fmod(Clock::Current().GameTime().TotalSeconds(), 3600)));
    Painter& painter = Brush ? *Brush : Brush.emplace();
    painter.Keywords.SetKeyword(plain, Preset().Shading == Shading::Plain);
    painter.Keywords.SetKeyword(fine, Preset().Shading == Shading::Fine);
    painter.ShadowSize = Material::Globals().HasKeyword(shadows) ? Preset().ShadowSize : 0;
    return painter;
}

/// All that new scenes hold, also what is still switched off: while they load, a long frame bothers nobody.
void Renderer::Rehearse()
{
    List.Objects.clear();
    List.Layers.clear();
    List.Detail = DetailFor(WindowSurface());
    for (const Ref<Scene>& scene : std::exchange(Newcomers, {}))
        if (scene->IsLoaded())
            for (const ObjectRef<Drawable>& drawable : scene->Top().FindAllBelow<Drawable>(Inactive::Include))
                Guard([&] { drawable->Collect(List, {}); });
    if (!List.Objects.empty())
        Brush->Rehearse(List, WindowSurface());
}

/// By insertion: it keeps equal ones in their order and allocates nothing.
void Renderer::SortCameras()
{
    Sorted.clear();
    for (const ObjectRef<Camera>& camera : Cameras)
        if (camera)
            Sorted.insert(
                std::ranges::upper_bound(Sorted, camera->Order, {}, [](const auto& one) { return one->Order; }), camera);
}

void Renderer::DrawScreen(Surface screen)
{
    // Targets first: whatever their order, the screen shows them as they are in this frame.
    for (const ObjectRef<Camera>& camera : Sorted)
        if (camera->Target)
            DrawIntoTarget(*camera);

    const auto first = std::ranges::find_if(Sorted, [](const ObjectRef<Camera>& camera) { return !camera->Target; });
    const bool hasCamera = first != Sorted.end();
    const Surface surface = Interim.Begin(screen, hasCamera ? Preset().Samples : 1, hasCamera ? Preset().RenderScale : 1);
    if (!hasCamera || (*first)->Background == CameraBackground::Kept)
        Painter::Clear(surface, Colour::Black());
    for (const ObjectRef<Camera>& camera : Sorted)
        if (!camera->Target)
            Draw(*camera, surface);
    Interim.Finish();
    DrawOverlay(screen);
}

void Renderer::DrawIntoTarget(const Camera& camera)
{
    // What is kept lies in the target itself, not in the samples.
    Draw(camera, camera.Target->Begin(camera.Background == CameraBackground::Kept ? 1 : Preset().Samples));
    camera.Target->Finish();
}

void Renderer::Draw(const Camera& camera, Surface surface)
{
    Lighting lighting;
    if (const Light* light = ChooseFor(camera, Lights))
        light->ApplyTo(lighting);
    const Atmosphere* atmosphere = ChooseFor(camera, Atmospheres);
    if (atmosphere)
        atmosphere->ApplyTo(lighting);
    if (camera.Fog && camera.Fog->End < lighting.FogEnd) {
        lighting.FogStart = camera.Fog->Start;
        lighting.FogEnd = camera.Fog->End;
    }
    lighting.ShadowStart = camera.ShadowStart;

    Viewpoint viewpoint{camera.View(), camera.Projection()};
    viewpoint.SavesOnDistance = camera.SavesOnDistance;
    viewpoint.HasSky = atmosphere && camera.Background == CameraBackground::Sky;
    if (camera.Background != CameraBackground::Kept)
        viewpoint.Background = camera.BackgroundColour;
    List.Detail = camera.Target ? std::max(DetailFor(surface), LeastDetailOfPictures) : DetailFor(surface);
    Collect(camera);
    if (camera.SavesOnDistance)
        std::erase_if(List.Layers, [&](const SortedLayer& one) { return IsBeyond(*one.Layer, camera, lighting.FogEnd); });
    Brush->Draw(List, viewpoint, lighting, surface);
}

void Renderer::DrawOverlay(Surface screen)
{
    List.Objects.clear();
    List.Layers.clear();
    for (DrawnLayer* layer : Layers)
        if (layer->Space == LayerSpace::Overlay && !layer->Runs.empty())
            List.Layers.push_back({layer, layer->Sorting});
    if (!List.Layers.empty())
        Brush->DrawOverlay(List, screen);
}

void Renderer::Collect(const Camera& camera)
{
    List.Objects.clear();
    List.Layers.clear();
    for (const ObjectRef<Drawable>& known : Drawables) {
        Drawable* const drawable = known.Get();
        if (drawable && camera.Layers.Has(drawable->Owner().Layer) && !LeavesOut(camera, drawable->Owner()))
            Guard(
                [&] { drawable->Collect(List, SortingOf(drawable->Owner(), {drawable->SortingLayer, drawable->SortingOrder})); });
    }
    for (DrawnLayer* layer : Layers) {
        if (layer->Runs.empty() || !Sees(camera, *layer))
            continue;
        const bool mayBeGrouped = layer->Space == LayerSpace::World && layer->Holder;
        List.Layers.push_back({layer, mayBeGrouped ? SortingOf(*layer->Holder, layer->Sorting) : layer->Sorting});
    }
}

Sorting Renderer::SortingOf(const SceneObject& object, Sorting own) const
{
    Sorting sorting = own;
    for (const SceneObject* above = &object; above && SortingGroups > 0; above = above->Parent())
        if (const auto group = above->Find<SortingGroup>(); group && group->IsRunning())
            sorting = {group->SortingLayer, group->SortingOrder, sorting.Order};
    return sorting;
}

} // namespace Orbis
