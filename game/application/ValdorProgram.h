#pragma once
#include "engine/program/Program.h"
#include "game/application/round/RoundOptions.h"

namespace Kwex::Valdor {

class ValdorProgram : public Orbis::Program {
public:
    /// For "--phone PLAYER SWITCH...": hands the switch to that player's running game, prints the answer, and gives the exit code.
    static int SteerPhone(const std::vector<std::string>& words);

    /// A backend knows only the accounts that it made, so the players of each have folders of their own.
    static std::string PlayersHomeAtThisBackend();

protected:
    std::string Name() const override { return "Valdor"; }
    std::string FirstScene() const override { return "Bootstrapper"; }
    Orbis::OwnOptions GameOptions() override { return {&TypeOf<RoundOptions>(), &Round}; }
    Folders ChooseFolders() const override;
    std::string PlayersHome() const override { return PlayersHomeAtThisBackend(); }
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
