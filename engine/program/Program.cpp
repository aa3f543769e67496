/*
 * Takes a game from its command line to its exit code. Run reads the options, then RunEngine makes
 * the engine, sets up screen and sound, lets the game prepare, and plays either in a shown window
 * or by stepping without one. Failures travel as exceptions up to Run, which prints them. A
 * picture and the inspection come after Play but before the last checks for failure, so that they
 * exist for a run that those checks reject.
 */
#include "engine/program/Program.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Text.h"
#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"
#include "engine/host/Headless.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"
#include "engine/program/Inspector.h"
#include "engine/program/Windowed.h"
#include "engine/sound/Audio.h"
#include "engine/tasks/Tasks.h"

#include <fmt/format.h>

#include <fstream>

namespace Orbis {

/// Of the engine's time, which passes quickly: long enough for any scene's steps.
static constexpr TimeSpan LongestHeadlessRun = TimeSpan::FromDays(366);
static constexpr TimeSpan LongestWayToAScene = TimeSpan::FromMinutes(15); // of real time; a whole match may lie on it

/// In seconds: a screen has made its entrance, and a runnable scene not yet taken its first step.
static constexpr double TimeBeforeAPicture = 0.9;

static constexpr const char* BadEnd = "The scene did not come to a good end.";

int Program::Run(int argumentCount, const char* const* arguments)
{
    try {
        // The first argument is the program's own name and is skipped, so argumentCount must be at
        // least 1. Options have to be filled before RunEngine, which chooses the folders by them.
        Options = LaunchOptions::Parse({arguments + 1, arguments + argumentCount}, GameOptions());
        RunEngine();
        return 0;
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}

Folders Program::ChooseFolders() const
{
    if (!Options.Folder.empty())
        return Folders::WithPrivate(Options.Folder);
    // What is answered in a player's stead must not count for the person who plays here.
    const bool isUnattended = Options.Headless || !Options.Picture.empty();
    // With the default PlayersHome, a game named "Orchard" uses "orchard", or "orchard/unattended"
    // if it is headless or takes a picture.
    return Folders::OfThisMachine(PlayersHome() + (isUnattended ? "/unattended" : ""));
}

std::string Program::PlayersHome() const
{
    return ToLowerAscii(Name());
}

// RunEngine calls this again after Play and judges the task it gets then, so an override must
// still report a goal that failed earlier.
Task<> Program::HeadlessGoal()
{
    return NextFrame().AsTask();
}

bool Program::HasReached(const std::string& scene) const
{
    return Scenes::Current().Named(scene) != nullptr;
}

void Program::RunEngine()
{
    // Lives until the end of this method, also when something throws: the engine is gone before
    // Run prints the error.
    Engine engine(ChooseFolders());
    SetUpScreen();
    Prepare();
    Play();
    if (!Options.Picture.empty())
        SavePicture();
    if (Options.Inspect)
        fmt::print("{}", InspectEngine());
    // Last, as a picture of what went wrong is worth having.
    if (!Engine::Get<Window>().IsShown() && HeadlessGoal().Failure())
        throw Error(BadEnd);
    if (!Complaint.empty())
        throw Error(Complaint);
}

void Program::Play()
{
    // A context opened unseen doesn't count as shown, so a run for a picture is stepped like a
    // headless one.
    if (Engine::Get<Window>().IsShown())
        RunInWindow();
    else
        RunHeadless();
}

void Program::SetUpScreen()
{
    if (Options.Size)
        Engine::Get<Screen>().Resize(Options.Size->Width, Options.Size->Height);
    if (Options.Quality)
        Engine::Get<Quality>().Force(*Options.Quality);
    if (!Options.Picture.empty()) {
        Engine::Get<Window>().OpenUnseen();
        // Having After set also keeps RunHeadless from waiting for the goal. With --until, the 0.9
        // seconds begin once that scene is reached.
        Options.After = Options.After.value_or(TimeBeforeAPicture);
    } else if (!Options.Headless) {
        Engine::Get<Window>().Open(Name());
        if (!Options.Size)
            Engine::Get<Window>().FitDesktop();
        Engine::Get<Audio>().UseDefaultDevice();
    }
}

void Program::RunInWindow()
{
    Scenes::Current().LoadNow(Options.Scene.empty() ? FirstScene() : Options.Scene);
    if (!Options.Until.empty())
        RunWindowUntil([this] { return HasReached(Options.Until); });
    const Clock& clock = Clock::Current();
    // Counted from here, after --until is fulfilled: "--until Menu --after 2" goes on for two
    // seconds in Menu, and --until alone ends at once. With neither, only a request to quit ends
    // the run.
    const TimeSpan end = clock.RealTime() + TimeSpan::FromSeconds(Options.After.value_or(0));
    const bool isEndless = !Options.After && Options.Until.empty();
    RunWindowUntil([&] { return !isEndless && clock.RealTime() >= end; });
}

void Program::SavePicture()
{
    const std::string png = Engine::Get<Renderer>().TakePicture().ToPng();
    std::ofstream file(Options.Picture, std::ios::binary);
    // Flushing before the test makes a failed write show up here, and not unnoticed when the file
    // closes. A file that couldn't be opened fails the same test.
    if (!(file << png << std::flush))
        throw FileError(fmt::format("The picture {} can't be written.", Options.Picture));
}

void Program::RunHeadless()
{
    Engine& engine = Engine::Current();
    const auto tell = [&engine](std::string_view what) {
        Console::Information(fmt::format("{:8.2f} s  {}", engine.Clock.RealTime().TotalSeconds(), what));
    };
    // Subscribed before LoadNow, so that loading the first scene can be told as well. The handler
    // refers to the local tell and must not outlive this method.
    const Subscription road = Scenes::Current().Loaded.Subscribe([&](Scene& scene, LoadMode) { tell("scene " + scene.Name()); });
    Scenes::Current().LoadNow(Options.Scene.empty() ? FirstScene() : Options.Scene);

    if (!Options.Until.empty()) {
        StandInForPlayer();
        if (!StepUntil([this] { return HasReached(Options.Until); }, LongestWayToAScene, Pace::Real))
            throw Error(fmt::format("The scene {} was not reached.", Options.Until));
        tell("reached " + Options.Until);
    } else if (!Options.After) {
        const Task<> goal = HeadlessGoal();
        // A request to quit is a good end too, unless the goal has failed; running out of time is
        // not.
        if (!StepUntil([&] { return goal.IsDone() || engine.IsQuitRequested(); }, LongestHeadlessRun) || goal.Failure())
            throw Error(BadEnd);
    }
    // Counts from the end of the wait above, or from the loading of the scene if there was none;
    // without --after it is 0.
    StepFor(TimeSpan::FromSeconds(Options.After.value_or(0)));
}

} // namespace Orbis
