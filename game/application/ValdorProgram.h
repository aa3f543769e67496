#pragma once
#include "engine/program/Program.h"

namespace Kwex::Valdor {

class ValdorProgram : public Orbis::Program {
protected:
    std::string Name() const override { return "Valdor"; }
    std::string FirstScene() const override { return "Bootstrapper"; }
    void Prepare() override;
    bool HasReached(const std::string& scene) const override;
    void StandInForPlayer() override;
};

} // namespace Kwex::Valdor
