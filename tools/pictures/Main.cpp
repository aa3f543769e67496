// take-pictures: draws each content/templates/pictures/NAME.json, a world with a camera and fellows, into the sprite
// "rounds/NAME.png", and each picture of content/backend/pictures.json into "site/NAME.png". Only where something has changed.
#include "engine/assets/Scenes.h"
#include "engine/assets/Templates.h"
#include "engine/base/Files.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Quality.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Sprite.h"
#include "engine/host/Engine.h"
#include "engine/host/Headless.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"
#include "engine/toys/Studio.h"
#include "engine/toys/ToyBox.h"
#include "engine/toys/ToyTexture.h"
#include "tools/pictures/Sources.h"
#include "tools/sound/Stamp.h"

#include <fmt/format.h>

namespace {

using namespace Orbis;
namespace fs = std::filesystem;

/// Square, so that it serves both ways of holding the screen.
constexpr Vector2Int RoundSize{1152, 1152};
constexpr const char* SiteList = "backend/pictures.json";

struct Order {
    std::string Motif; // the key of a template or a toy
    std::string File;  // below build/made
    Vector2Int Size;
    float Zoom = 1;
};

std::vector<Order> ListOrders(const Folders& folders)
{
    std::vector<Order> orders;
    for (const std::string& key : folders.List("templates/pictures"))
        orders.push_back({key, fmt::format("rounds/{}.png", fs::path(key).stem().string()), RoundSize});
    for (const auto& [name, entry] : Authored::Read(*folders.Find(SiteList)).Members()) {
        orders.push_back({entry[entry.Has("Toy") ? "Toy" : "World"].Text(), fmt::format("site/{}.png", name),
            {entry["Width"].Integer(), entry["Height"].Integer()}, entry.Number("Zoom", 1)});
    }
    return orders;
}

/// What plays in a world needs a round around it, and would move what the picture has posed.
void StripBehaviour(SceneObject& world)
{
    for (const ObjectRef<Component>& component : world.FindAllBelow<Component>(Inactive::Include))
        if (!component->Description().Name.starts_with("Orbis.")
            || component->Description().ShortName().starts_with("Navigation"))
            component->DestroyNow();
}

Picture TakeWorld(const Order& order)
{
    Scenes::Current().UnloadAll();
    Engine::Get<Screen>().Resize(order.Size.x, order.Size.y);
    const Ref<SceneObject> world = CloneAsleep(*Template(order.Motif));
    StripBehaviour(*world);
    for (const ObjectRef<Camera>& camera : world->FindAllBelow<Camera>(Inactive::Include))
        camera->FieldOfView /= order.Zoom;
    NewObject("Studio").AddChild(world);
    StepFor(TimeSpan::FromSeconds(HeadlessFrameSeconds));
    return Engine::Get<Renderer>().TakePicture();
}

Picture TakeToy(const Order& order)
{
    const Ref<ToyTexture> toy = ToyTexture::MakeSprite(order.Motif)->Texture().As<ToyTexture>();
    return Studio(Engine::Get<ToyBox>()).Take(toy->Motif, order.Size);
}

void OpenStudio(std::optional<Engine>& engine, const Folders& folders)
{
    engine.emplace(folders);
    Engine::Get<Screen>().Resize(RoundSize.x, RoundSize.y);
    Engine::Get<Window>().OpenUnseen();
    Engine::Get<Quality>().SetLevel(QualityLevel::High);
}

} // namespace

int main()
{
    const Folders folders = Folders::ThrowAway();
    std::optional<Engine> engine;
    bool isOneMissing = false;
    for (const Order& order : ListOrders(folders)) {
        const fs::path picture = FindProgramHome() / "build/made" / order.File;
        fs::create_directories(picture.parent_path());
        const bool isToy = order.Motif.starts_with(ToyTexture::KeyStart);
        std::vector<fs::path> sources = RoundPictures::SourcesOf(isToy ? "toys/pictures/Common.json" : order.Motif, folders);
        if (order.File.starts_with("site/"))
            sources.push_back(*folders.Find(SiteList));
        const SoundMaking::Stamp stamp(fs::path(picture).replace_extension(".stamp"), sources);
        if (stamp.IsUpToDate())
            continue;
        try {
            if (!engine)
                OpenStudio(engine, folders);
            WriteFileWhole(picture, (isToy ? TakeToy(order) : TakeWorld(order)).ToPng());
            stamp.Write({picture});
        } catch (const std::exception& error) {
            // An older picture will do: whoever is mending that world needs the programs to be built.
            fmt::print(stderr, "No picture of {}: {}\n", order.Motif, error.what());
            isOneMissing |= !fs::exists(picture);
        }
    }
    return isOneMissing ? 1 : 0;
}
