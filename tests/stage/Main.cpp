// The game together with the runnable scenes: what ./play --scene starts.
#include "engine/assets/Scenes.h"
#include "engine/base/Checked.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "engine/host/Engine.h"
#include "engine/platform/Window.h"
#include "engine/tasks/Tasks.h"
#include "engine/toys/ToyPictures.h"
#include "framework/motion/KinomatorSequencer.h"
#include "game/application/ValdorProgram.h"
#include "tests/scenes/Steps.h"
#include "tests/scenes/samples/ScreenSample.h"

using namespace Orbis;

namespace {

/// Most wrong names are right ones without their group, or in other case.
std::string HintFor(const std::string& wrongScene)
{
    const auto bare = [](const std::filesystem::path& name) { return ToLowerAscii(name.stem().string()); };
    for (const std::filesystem::path key : Engine::Current().Folders.List("scenes"))
        if (key.extension() == ".json" && bare(key) == bare(wrongScene))
            return "did you mean " + key.lexically_relative("scenes").replace_extension().string() + "?";
    return "./play --scenes lists them.";
}

/// A screen opened by itself has no scene manager to bring it in, and would stay hidden.
Task<> BringInLoneScreen()
{
    using namespace Kwex::Tamber;
    co_await NextFrame();
    if (Scenes::Current().Find<Steps>())
        co_return;
    for (const ObjectRef<KinomatorSequencer>& sequencer : Scenes::Current().FindAll<KinomatorSequencer>())
        if (sequencer->HasPreset(KinomationPreset::Intro))
            sequencer->PlayAnimation(KinomationPreset::Intro);
}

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
        Engine::Get<ToyPictures>().Shelf = FindProgramHome() / "build/toy-pictures"; // outlasts the throw-away folder
        if (!Options.Picture.empty())
            Engine::Get<Quality>().SetLevel(QualityLevel::High); // one frame has the time
        Steps::ArePlayed = !Options.Still;
        if (Contains(Kwex::Valdor::ScreenSample::Names(), Options.Scene))
            return StartSample();
        if (!Options.Scene.empty() && !Engine::Current().Folders.Find(Scenes::KeyOf(Options.Scene)))
            throw ArgumentError("There is no scene " + Options.Scene + "; " + HintFor(Options.Scene));
        if (!Options.Scene.empty() && Options.Scene != FirstScene())
            BringInLoneScreen().Forget();
    }

    /// The game boots as usual, and the sample leads it to the screen.
    void StartSample()
    {
        Options.Until = std::exchange(Options.Scene, {});
        Sample = MakeRef<Kwex::Valdor::ScreenSample>(Options.Until);
        Sample->Start();
        if (!Options.Picture.empty() && !Options.Quality)
            Engine::Get<Quality>().Force(QualityLevel::High); // the boot would choose the new player's
    }

    /// In a window, a sample stays until that is closed.
    void Play() override
    {
        if (Sample && Engine::Get<Window>().IsShown() && !Options.After)
            Options.Until.clear();
        ValdorProgram::Play();
    }

    bool HasReached(const std::string& scene) const override
    {
        return Sample ? Sample->IsShown() : ValdorProgram::HasReached(scene);
    }

    void StandInForPlayer() override
    {
        if (!Sample)
            ValdorProgram::StandInForPlayer();
    }

    Task<> HeadlessGoal() override
    {
        const ObjectRef<Steps> steps = Scenes::Current().Find<Steps>();
        return steps ? steps->Finished() : ValdorProgram::HeadlessGoal();
    }

    Ref<Kwex::Valdor::ScreenSample> Sample;
};

} // namespace

int main(int argumentCount, char** arguments)
{
    return Stage().Run(argumentCount, arguments);
}
