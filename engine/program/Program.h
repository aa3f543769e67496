#pragma once
#include "engine/assets/Folders.h"
#include "engine/program/LaunchOptions.h"
#include "engine/tasks/Task.h"

namespace Orbis {

/// What makes a game of the engine. A `main` derives from it and calls Run.
class Program {
public:
    virtual ~Program() = default;

    /// Reads the command line, runs an engine until it is done, and gives the process's exit code.
    int Run(int argumentCount, const char* const* arguments);

protected:
    /// Of the window.
    virtual std::string Name() const = 0;
    virtual std::string FirstScene() const = 0;

    /// What the command line may say beyond the engine's options.
    virtual OwnOptions GameOptions() { return {}; }

    virtual Folders ChooseFolders() const;

    /// Where the players' folders lie, below the user's data.
    virtual std::string PlayersHome() const;

    /// The engine runs, and no scene is loaded yet.
    virtual void Prepare() = 0;

    /// Loads the first scene and runs the engine, in the window if there is one, for as long as the options say.
    virtual void Play();

    /// What a run without a window waits for once the first scene is loaded, unless --until or --after say otherwise.
    /// The run fails if this has failed by its end.
    virtual Task<> HeadlessGoal();

    /// For --until.
    virtual bool HasReached(const std::string& scene) const;

    /// At the start of a run to --until without a window: sets going what answers whatever would otherwise wait for a player.
    virtual void StandInForPlayer() {}

    LaunchOptions Options;

    /// Makes the run fail with this sentence, once its picture is saved.
    std::string Complaint;

private:
    void RunEngine();
    void SetUpScreen();
    void RunInWindow();
    void RunHeadless();
    void SavePicture();
};

} // namespace Orbis
