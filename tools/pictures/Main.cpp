// take-round-pictures: draws each content/templates/pictures/NAME.json, a world with a camera and fellows, into the sprite
// "rounds/NAME.png". Only where something has changed.
#include "engine/assets/Scenes.h"
#include "engine/assets/Templates.h"
#include "engine/base/Files.h"
#include "engine/graphics/Quality.h"
#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"
#include "engine/host/Headless.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"
#include "tools/pictures/Sources.h"
#include "tools/sound/Stamp.h"

#include <fmt/format.h>

namespace {

using namespace Orbis;
namespace fs = std::filesystem;

/// Square, so that it serves both ways of holding the screen.
constexpr int Side = 1152;

/// What plays in a world needs a round around it, and would move what the picture has posed.
void StripBehaviour(SceneObject& world)
{
    for (const ObjectRef<Component>& component : world.FindAllBelow<Component>(Inactive::Include))
        if (!component->Description().Name.starts_with("Orbis.")
            || component->Description().ShortName().starts_with("Navigation"))
            component->DestroyNow();
}

std::string TakePng(const std::string& key)
{
    Scenes::Current().UnloadAll();
    const Ref<SceneObject> world = CloneAsleep(*Template(key));
    StripBehaviour(*world);
    NewObject("Studio").AddChild(world);
    StepFor(TimeSpan::FromSeconds(HeadlessFrameSeconds));
    return Engine::Get<Renderer>().TakePicture().ToPng();
}

void OpenStudio(std::optional<Engine>& engine, const Folders& folders)
{
    engine.emplace(folders);
    Engine::Get<Screen>().Resize(Side, Side);
    Engine::Get<Window>().OpenUnseen();
    Engine::Get<Quality>().SetLevel(QualityLevel::High);
}

} // namespace

int main()
{
    const Folders folders = Folders::ThrowAway();
    const fs::path made = FindProgramHome() / "build/made/rounds";
    fs::create_directories(made);
    std::optional<Engine> engine;
    bool isOneMissing = false;
    for (const std::string& key : folders.List("templates/pictures")) {
        const fs::path picture = made / fs::path(key).filename().replace_extension(".png");
        const SoundMaking::Stamp stamp(fs::path(picture).replace_extension(".stamp"), RoundPictures::SourcesOf(key, folders));
        if (stamp.IsUpToDate())
            continue;
        try {
            if (!engine)
                OpenStudio(engine, folders);
            WriteFileWhole(picture, TakePng(key));
            stamp.Write({picture});
        } catch (const std::exception& error) {
            // An older picture will do: whoever is mending that world needs the programs to be built.
            fmt::print(stderr, "No picture of {}: {}\n", key, error.what());
            isOneMissing |= !fs::exists(picture);
        }
    }
    return isOneMissing ? 1 : 0;
}
