#pragma once
#include "engine/program/Program.h"
#include "game/application/round/RoundOptions.h"

namespace Kwex::Valdor {

class ValdorProgram : public Orbis::Program {
protected:
    std::string Name() const override { return "Valdor"; }
    std::string FirstScene() const override { return "Bootstrapper"; }
    Orbis::OwnOptions GameOptions() override { return {&TypeOf<RoundOptions>(), &Round}; }
    Folders ChooseFolders() const override;
    void Prepare() override;
    void Play() override;
    bool HasReached(const std::string& scene) const override;
    void StandInForPlayer() override;

private:
    void PlayRound();

    RoundOptions Round;
};

} // namespace Kwex::Valdor
