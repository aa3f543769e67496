#pragma once
#include "game/match/players/BaseMultiplayerGameManager.h"

namespace Kwex::Valdor {

class SeedManager;

/// For a round in which all that moves is each client's own sum of the seed and the server's time. Its SeedManager is on the
/// same object.
class SeededGameManager : public BaseMultiplayerGameManager {
public:
    static void Describe(TypeBuilder<SeededGameManager>& type);

    void Init(Ref<IOrbisSyncSystem> orbisSyncSystem, ObjectRef<BaseBotManager> botManager, Ref<PartyUpdate> partyUpdate,
        Ref<GameModeConfig> gameModeConfig) override;

    /// Where the steps stand, for the developers' label. Empty before the first.
    virtual std::string StepText() const = 0;

protected:
    /// Once, before the first SyncSteps.
    virtual void BeginSteps(std::uint8_t serverSeed, TimeSpan introLength) = 0;
    /// Each tick. It catches up on all steps that have passed.
    virtual void SyncSteps(TimeSpan timeSinceStart) = 0;

private:
    bool GameShouldRunSync() final;
    void GameSync(TimeSpan timeSinceStart) final;

    ObjectRef<Valdor::SeedManager> SeedManager;
    bool HasBegun = false;
    bool HasReportedWildTime = false;
};

} // namespace Kwex::Valdor
