// The game together with the runnable scenes: what ./play --scene starts.
#include "engine/assets/Scenes.h"
#include "engine/base/Files.h"
#include "engine/graphics/toys/ToyPictures.h"
#include "engine/host/Engine.h"
#include "game/ValdorProgram.h"
#include "tests/scenes/Steps.h"

using namespace Orbis;

namespace {

class Stage final : public Kwex::Valdor::ValdorProgram {
    /// Steps buy, erase and rename: never in a player's own folder.
    Folders ChooseFolders() const override
    {
        Folders folders = Options.Folder.empty() ? Folders::ThrowAway() : Folders::WithPrivate(Options.Folder);
        folders.ReadOnly.push_back(FindProgramHome() / "tests");
        return folders;
    }

    void Prepare() override
    {
        ValdorProgram::Prepare();
        AddRunnableSceneTypes(Engine::Current().Types);
        Engine::Get<ToyPictures>().Shelf = FindProgramHome() / "build/toy-pictures"; // outlasts the throw-away folder
        Steps::ArePlayed = !Options.Still;
        if (!Options.Scene.empty() && !Engine::Current().Folders.Find(Scenes::KeyOf(Options.Scene)))
            throw ArgumentError("There is no scene " + Options.Scene + "; ./play --scenes lists them.");
    }

    Task<> HeadlessGoal() override
    {
        const ObjectRef<Steps> steps = Scenes::Current().Find<Steps>();
        return steps ? steps->Finished() : ValdorProgram::HeadlessGoal();
    }
};

} // namespace

int main(int argumentCount, char** arguments)
{
    return Stage().Run(argumentCount, arguments);
}
