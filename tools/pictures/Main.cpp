// take-pictures: draws each content/templates/pictures/NAME.json, a world with a camera and fellows, into the sprites
// "rounds/NAME.png" and "roulette/NAME.png", each picture of content/backend/pictures.json into "site/NAME.png", and each toy's
// picture that content names into "toys/NAME.png". Only where something has changed.
#include "engine/assets/Scenes.h"
#include "engine/assets/Templates.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Quality.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Sprite.h"
#include "engine/host/Engine.h"
#include "engine/host/Headless.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"
#include "engine/toys/ToyPictures.h"
#include "engine/toys/ToyTexture.h"
#include "tools/pictures/Sources.h"
#include "tools/sound/Stamp.h"

#include <fmt/format.h>

#include <map>
#include <set>

namespace {

using namespace Orbis;
namespace fs = std::filesystem;

/// Square, so that it serves both ways of holding the screen.
constexpr Vector2Int RoundSize{1152, 1152};
/// The roulette holds all of them at once.
constexpr Vector2Int RouletteSize{448, 448};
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
    for (const std::string& key : folders.List("templates/pictures")) {
        const std::string name = fs::path(key).stem().string();
        orders.push_back({key, fmt::format("rounds/{}.png", name), RoundSize});
        orders.push_back({key, fmt::format("roulette/{}.png", name), RouletteSize});
    }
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

void OpenStudio(std::optional<Engine>& engine, const Folders& folders)
{
    if (engine)
        return;
    engine.emplace(folders);
    Engine::Get<Screen>().Resize(RoundSize.x, RoundSize.y);
    Engine::Get<Window>().OpenUnseen();
    Engine::Get<Quality>().SetLevel(QualityLevel::High);
}

/// "coin" of "toys/coin@64+shadow".
std::string_view NameOfToy(std::string_view key)
{
    key.remove_prefix(ToyTexture::KeyStart.size());
    return key.substr(0, key.find_first_of("@+"));
}

/// The keys of the toys' pictures that content names, by the file that poses them.
std::map<std::string, std::set<std::string>> ListToys(const Folders& folders)
{
    std::map<std::string, std::string, std::less<>> posedIn;
    for (const std::string& list : folders.List("toys/pictures"))
        for (const auto& [name, motif] : Authored::Read(*folders.Find(list)).Members())
            posedIn[name] = list;
    std::map<std::string, std::set<std::string>> toys;
    for (const std::string& key : folders.List("")) {
        if (!key.ends_with(".json"))
            continue;
        const std::string text = ReadFile(*folders.Find(key));
        for (const std::string_view word : Split(text, '"'))
            if (word.starts_with(ToyTexture::KeyStart))
                if (const auto list = posedIn.find(NameOfToy(word)); list != posedIn.end())
                    toys[list->second].emplace(word);
    }
    return toys;
}

Picture TakeToy(const std::string& key)
{
    return Engine::Get<ToyPictures>().Take(*ToyTexture::MakeSprite(key)->Texture().As<ToyTexture>());
}

/// So that no screen has to wait for the studio, which takes a picture a frame.
void TakeToys(std::optional<Engine>& engine, const Folders& folders)
{
    const fs::path made = FindProgramHome() / "build/made";
    fs::create_directories(made / ToyTexture::KeyStart);
    for (const auto& [list, keys] : ListToys(folders)) {
        std::vector<fs::path> sources = RoundPictures::SourcesOf(list, folders);
        sources.push_back(FindProgramHome() / "engine/toys/Studio.cpp");
        const SoundMaking::Stamp stamp(
            made / ToyTexture::KeyStart / fs::path(list).filename().replace_extension(".stamp"), sources);
        const bool isUpToDate = stamp.IsUpToDate();
        std::vector<fs::path> files;
        try {
            for (const std::string& key : keys) {
                const fs::path& file = files.emplace_back(made / (key + ".png"));
                if (isUpToDate && fs::exists(file))
                    continue;
                OpenStudio(engine, folders);
                WriteFileWhole(file, TakeToy(key).ToPng());
            }
            if (!isUpToDate)
                stamp.Write(files);
        } catch (const std::exception& error) { // the game takes what is missing
            fmt::print(stderr, "Not all pictures of {}: {}\n", list, error.what());
        }
    }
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
            OpenStudio(engine, folders);
            WriteFileWhole(
                picture, (isToy ? TakeToy(fmt::format("{}@{}", order.Motif, order.Size.y)) : TakeWorld(order)).ToPng());
            stamp.Write({picture});
        } catch (const std::exception& error) {
            // An older picture will do: whoever is mending that world needs the programs to be built.
            fmt::print(stderr, "No picture of {}: {}\n", order.Motif, error.what());
            isOneMissing |= !fs::exists(picture);
        }
    }
    TakeToys(engine, folders);
    return isOneMissing ? 1 : 0;
}
