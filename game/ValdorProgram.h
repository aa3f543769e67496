/*
 * Tells the engine's program the game's name, its first scene and how to prepare.
 */
#pragma once
#include "engine/host/Program.h"

namespace Kwex::Valdor {

class ValdorProgram : public Orbis::Program {
protected:
    std::string Name() const override { return "Valdor"; }
    std::string FirstScene() const override { return "Bootstrapper"; }
    void Prepare() override;
};

} // namespace Kwex::Valdor
