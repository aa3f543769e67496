#pragma once
#include "engine/program/Program.h"
#include "game/application/round/RoundOptions.h"

namespace Kwex::Valdor {

class ValdorProgram : public Orbis::Program {
public:
    /// For "--phone PLAYER SWITCH...": hands the switch to that player's running game, prints the answer, and gives the exit code.
    static int SteerPhone(const std::vector<std::string>& words);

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
    void PlayUnattended();
    void PlayRound();

    RoundOptions Round;
};

} // namespace Kwex::Valdor
