#pragma once
#include "engine/assets/Folders.h"
#include "engine/host/Engine.h"
#include "engine/host/Headless.h"
#include "tests/support/ErrorLog.h"
#include "tests/support/LocalBackend.h"
#include "tests/support/RunningGame.h"

#include <stop_token>

namespace Kwex::Valdor {

/// The whole game, booted against a backend of its own. Nothing is drawn.
struct GameAtHome {
    GameAtHome()
    {
        Backend.ExportToEnvironment();
        RunningGame::LoadStartScene();
        UnattendedPlayer::Play({}, Booting.get_token()).Forget();
        if (!StepUntil(RunningGame::HasBooted, TimeSpan::FromMinutes(2)))
            throw Error("The game did not boot.");
        Booting.request_stop();
        StepUntil([] { return false; }, TimeSpan::FromSeconds(1), Pace::Real); // for the entrance, and the pictures
    }

    ErrorLog Log;
    LocalBackend Backend;
    Engine Running{Folders::ThrowAway()};
    std::stop_source Booting;
};

} // namespace Kwex::Valdor
