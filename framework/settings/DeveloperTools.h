#pragma once

/// Whether this run has the developers' tools: `./play --tools`. Without them the game is a player's, whatever the kind of build.
namespace Kwex::Tamber::DeveloperTools {

bool AreOn();

/// Before the start scene is loaded; it holds until the engine ends. A Release build refuses.
void TurnOn();

/// For who starts one game after another in the same engine.
void TurnOff();

} // namespace Kwex::Tamber::DeveloperTools
