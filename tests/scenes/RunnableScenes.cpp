/*
 * Opens and closes the runnable scenes one after another in a single engine. Open clears stored
 * folders before a scene loads, and Close waits out the work it leaves behind, so that the next
 * scene starts without the remains of the last.
 */
#include "tests/scenes/RunnableScenes.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Scenes.h"
#include "engine/base/Files.h"
#include "engine/host/Engine.h"
#include "engine/host/Headless.h"
#include "engine/tasks/Tasks.h"
#include "framework/settings/BuildKind.h"

namespace Orbis::RunnableScenes {

std::vector<std::string> Names()
{
    std::vector<std::string> names;
    for (const std::string& key : Folders{{FindProgramHome() / "tests/scenes"}}.List(""))
        if (key.ends_with(".json") && !key.ends_with("Stage.json")) // a stage is opened by another scene's steps
            names.push_back(key.substr(0, key.rfind('.')));
    if (!Kwex::Tamber::HasDeveloperTools)
        std::erase_if(names, [](const std::string& name) { return name.starts_with("tools/"); });
    return names;
}

ObjectRef<Steps> Open(const std::string& name)
{
    // Has to precede the load, so that the scene's code doesn't find the folders of an earlier
    // run. Files lying directly in Private stay.
    for (const auto& stored : std::filesystem::directory_iterator(Engine::Current().Folders.Private))
        if (stored.is_directory())
            std::filesystem::remove_all(stored);
    Scenes::Current().LoadNow(name);
    const ObjectRef<Steps> steps = Scenes::Current().Find<Steps>();
    if (!steps)
        throw NotFoundError("The runnable scene " + name + " needs a Steps component, if only NoSteps.");
    return steps;
}

void Close()
{
    Scenes::Current().UnloadAll();
    // Assets are unloaded only once this work has ended; if it takes longer than 120 seconds,
    // Close throws and unloads none.
    if (!StepUntil([] { return !OutsideWork::IsUnderWay(); }, TimeSpan::FromSeconds(120)))
        throw Error("Work of the closed scene is still under way.");
    StepFor(TimeSpan::FromSeconds(1));
    Assets::Current().UnloadUnused();
    Engine::Current().Step(HeadlessFrameSeconds);
}

} // namespace Orbis::RunnableScenes
