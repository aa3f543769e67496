#pragma once
#include "game/match/analytics/BasePlayerAnalyticsManager.h"
#include "game/match/players/BaseMultiplayerGameManager.h"
#include "game/match/players/BasePlayerManager.h"

// They stand on one object, with the managers of seed, turns, tiles and hints.
namespace Kwex::Valdor {

class PtrPlayer final : public BasePlayer {
public:
    using BasePlayer::BasePlayer;
};

class PtrPlayerManager final : public BasePlayerManagerOf<PtrPlayer> {
public:
    static void Describe(TypeBuilder<PtrPlayerManager>& type);
};

class PtrGameManager final : public BaseMultiplayerGameManagerOf<PtrPlayerManager> {
public:
    static void Describe(TypeBuilder<PtrGameManager>& type);

private:
    bool GameShouldRunSync() override;
    void GameInit() override;
    void GameSync(TimeSpan timeSinceStart) override;
};

/// Unlike in other modes, a knockout names the section that was completed last. A SectionAnalyticsManager beside it reports those.
class PtrAnalyticsManager final : public BasePlayerAnalyticsManager {
public:
    static void Describe(TypeBuilder<PtrAnalyticsManager>& type);

    void Init(Ref<IOrbisSyncSystem> orbisSyncSystem) override;
    int CurrentSection() const override { return LastCompletedSection; }

private:
    ObjectRef<SceneObject> SectionsParent;
    int LastCompletedSection = 1;
};

} // namespace Kwex::Valdor
