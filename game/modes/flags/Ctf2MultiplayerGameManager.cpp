#include "game/modes/flags/Ctf2MultiplayerGameManager.h"

#include "engine/objects/SceneObject.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/bots/BaseBotManager.h"
#include "game/match/display/ClassificationWindowController.h"
#include "game/match/display/EndgameCountdownManager.h"
#include "game/modes/flags/field/Ctf2FlagManager.h"
#include "game/modes/flags/field/Ctf2GrassManager.h"
#include "game/modes/flags/score/Ctf2TeamScoreManager.h"
#include "game/modes/flags/words/Ctf2CategoryManager.h"
#include "game/session/Words.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/components/TeamDefinition.h"
#include "game/session/modes/CtfComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "game/session/systems/SyncSystems.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

static TeamDefinition TeamOfEntity(const Entity& entity)
{
    const auto* const team = entity.TryGetComponent<Ecs::Team>();
    return team ? team->Value : TeamDefinition::Neutral;
}

void Ctf2MultiplayerGameManager::Describe(TypeBuilder<Ctf2MultiplayerGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2MultiplayerGameManager");
    type.Base<BaseMultiplayerGameManager>();
}
LIST_TYPE(Ctf2MultiplayerGameManager);

bool Ctf2MultiplayerGameManager::GameShouldRunSync()
{
    return HasFlagState() && OrbisSyncSystem->Any<Ecs::GameWinningScore>();
}

void Ctf2MultiplayerGameManager::GameSync(TimeSpan /*timeSinceStart*/)
{
    const IOrbisSyncSystem& round = *OrbisSyncSystem;
    const Entity& localPlayer = round.First<Ecs::LocalPlayerTag>()->Entity();
    const TeamDefinition localTeam = TeamOfEntity(localPlayer);

    TeamScoreManager->Sync(localTeam, *round.First<Ecs::GameTeamScore>(), round.FirstOrDefault<Ecs::GameWinningScore>().Get());
    FlagManager->Sync(round.First<Ecs::PindoLettersPool>()->Pool);
    for (const auto& remaining : round.ListComponents<Ecs::PindoCategoriesRemainingAnswers>()) {
        if (TeamOfEntity(remaining->Entity()) == localTeam) {
            CategoryManager->Sync(localPlayer, round.First<Ecs::PindoCategories>()->Values, remaining->Values);
            break;
        }
    }
    if (GrassManager)
        GrassManager->Sync();
}

bool Ctf2MultiplayerGameManager::HasFlagState() const
{
    const IOrbisSyncSystem& round = *OrbisSyncSystem;
    return round.Any<Ecs::GameTeamScore>() && round.Any<Ecs::PindoLettersPool>()
        && round.Any<Ecs::PindoCategoriesRemainingAnswers>() && round.Any<Ecs::PindoCategories>();
}

void Ctf2MultiplayerGameManager::OnCreated()
{
    TeamScoreManager = Owner().Find<Ctf2TeamScoreManager>();
    FlagManager = Owner().Find<Ctf2FlagManager>();
    CategoryManager = Owner().Find<Ctf2CategoryManager>();
    GrassManager = Owner().Find<Ctf2GrassManager>();
}

void CtfsMultiplayerGameManager::Describe(TypeBuilder<CtfsMultiplayerGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctfs.CtfsMultiplayerGameManager");
    type.Base<Ctf2MultiplayerGameManager>();
}
LIST_TYPE(CtfsMultiplayerGameManager);

void CtfsMultiplayerGameManager::Init(Ref<IOrbisSyncSystem> orbisSyncSystem, ObjectRef<BaseBotManager> botManager,
    Ref<PartyUpdate> partyUpdate, Ref<GameModeConfig> gameModeConfig)
{
    Ctf2MultiplayerGameManager::Init(std::move(orbisSyncSystem), botManager, std::move(partyUpdate), std::move(gameModeConfig));
    GameCanvasEssentials::Essentials->EndgameCountdownManager->HideLabel();
}

bool CtfsMultiplayerGameManager::GameShouldRunSync()
{
    return HasFlagState() && OrbisSyncSystem->Any<Ecs::EndgameCountdown>();
}

void CtfsMultiplayerGameManager::GameSync(TimeSpan timeSinceStart)
{
    Ctf2MultiplayerGameManager::GameSync(timeSinceStart);
    if (!OrbisSyncSystem->Any<Ecs::GoldenScore>())
        return;
    const GameCanvasEssentials& display = *GameCanvasEssentials::Essentials;
    ClassificationWindowController& standing = *display.ClassificationController;
    standing.ShowGoldenScoreMode();
    display.EndgameCountdownManager->ShowGoldenScoreMode();
}

} // namespace Kwex::Valdor
