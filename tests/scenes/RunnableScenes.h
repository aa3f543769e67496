#pragma once
#include "tests/scenes/Steps.h"

// For the programs that go through all runnable scenes, again and again in one engine.
namespace Orbis::RunnableScenes {

/// Such as "gallery/Masks".
std::vector<std::string> Names();

/// As a new player: a backend of the scene's own wouldn't know the account of the run before. Throws if it has no steps.
ObjectRef<Steps> Open(const std::string& name);

/// Unloads all, and lets the time pass in which what is left of it must go.
void Close();

} // namespace Orbis::RunnableScenes
