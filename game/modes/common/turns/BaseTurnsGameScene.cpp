/*
 * Adds the round's points and the local player's medal to the round-complete analytics, once the
 * outro cinematic has played. The figures are read from the session at that moment, so the score
 * table and the local player must still be there; without either, nothing is set.
 */
#include "game/modes/common/turns/BaseTurnsGameScene.h"

#include "engine/base/Checked.h"
#include "framework/application/Lookups.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void BaseTurnsGameScene::Describe(TypeBuilder<BaseTurnsGameScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.BaseTurnsGameScene");
    type.Base<BaseEntityViewGameScene>();
    type.Required("DebugStep", &BaseTurnsGameScene::DebugStep);
}

void BaseTurnsGameScene::SendAnalytics() const
{
    const Ref<Ecs::GamePlayerScore> table = OrbisSyncSystem->FirstOrDefault<Ecs::GamePlayerScore>();
    const Ref<Ecs::LocalPlayerTag> local = OrbisSyncSystem->FirstOrDefault<Ecs::LocalPlayerTag>();
    if (!table || !local)
        return;

    const Entity& player = local->Entity();
    // PlayerIndex and Score run in parallel. With PlayerIndex {4, 7} and Score {10, 30}, the
    // player of index 7 has 30 points. One who isn't listed counts as 0.
    const auto line = std::ranges::find(table->PlayerIndex, player.GetComponent<Ecs::Index>().Value);
    const int points = line == table->PlayerIndex.end() ? 0 : At(table->Score, line - table->PlayerIndex.begin());
    // Null for a player without a medal, who is reported as MedalType::None.
    const Ecs::Medal* const medal = player.TryGetComponent<Ecs::Medal>();
    GetService<IValdorAnalyticsService>()->SetRoundCompleteExtraParams({
        {"points_distribution", std::vector<int>(table->Score.begin(), table->Score.end())},
        {"player_points", points},
        {"medal_received", medal ? medal->ResultType : MedalType::None},
    });
}

} // namespace Kwex::Valdor
