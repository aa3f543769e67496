#include "game/application/ValdorProgram.h"

#include "engine/host/Engine.h"
#include "framework/logging/Logger.h"
#include "game/application/UnattendedPlayer.h"
#include "game/screens/launch/LaunchScene.h"

namespace Kwex::Valdor {

void ValdorProgram::Prepare()
{
    OrbisLoggerSink::OnlyErrors = !Options.Verbose;
}

/// The launch screen is there at once; what counts is that it gets through the boot.
bool ValdorProgram::HasReached(const std::string& scene) const
{
    return scene == LaunchSceneData().SceneName() ? LaunchScene::HasFinished() : Program::HasReached(scene);
}

void ValdorProgram::StandInForPlayer()
{
    UnattendedPlayer::Play(Options.Until).Forget();
}

} // namespace Kwex::Valdor
