#include "game/modes/common/entities/BaseOrbisSyncController.h"

#include "engine/tasks/Clock.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/abilities/AbilitiesManager.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/display/MedalDisplayController.h"
#include "game/match/players/RoundNews.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/movement/NetworkPawnMovement.h"
#include "game/session/components/MovementComponents.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

void BaseOrbisSyncController::Describe(TypeBuilder<BaseOrbisSyncController>& type)
{
    type.Name("Kwex.Valdor.Controller.EcsOrbis.BaseOrbisSyncController");
    type.Base<Component>();
    type.Member("TimeoutSync", &BaseOrbisSyncController::TimeoutSync);
}
LIST_TYPE(BaseOrbisSyncController);

void BaseOrbisSyncController::Init(Realtime::Entity& entity,
    ObjectRef<ClassificationWindowController> classificationWindowController, Ref<IOrbisSyncSystem> orbisSyncSystem,
    ObjectRef<BaseBotManager> botManager, const PartyUpdate& partyUpdate, Ref<Valdor::GameModeConfig> gameModeConfig)
{
    Entity = Ref(&entity);
    ClassificationController = classificationWindowController;
    OrbisSyncSystem = std::move(orbisSyncSystem);
    ServerOutputSystem = OrbisSyncSystem->GetSystem<Valdor::ServerOutputSystem>();
    BotManager = botManager;
    GameModeConfig = std::move(gameModeConfig);
    MatchModeConfig = partyUpdate.MatchModeConfig;
}

void BaseOrbisSyncController::Sync()
{
    RoundNews::ShowCountdown(Entity->TryGetComponent<Ecs::EndgameCountdown>());
    if (Entity->HasComponent<Ecs::Player>() && Entity->HasComponent<Ecs::ServerId>() && Entity->HasComponent<Ecs::PlayerTag>())
        SyncPlayer();
    if (ClassificationController)
        RoundNews::ShowProgress(*ClassificationController, Entity->TryGetComponent<Ecs::QualificationProgress>(),
            Entity->TryGetComponent<Ecs::EliminationProgress>());
    ShowRecord();
    GameWorldEssentials::Essentials->AbilitiesManager->Sync();
}

void BaseOrbisSyncController::SyncPlayer()
{
    if (!Pawn) {
        Pawn = GameWorldEssentials::Essentials->PawnManager->CreateNewPawn(*Entity);
        NetworkPawnMovement = Pawn->Owner().Find<Valdor::NetworkPawnMovement>();
        GameAddColliderComponent(*Pawn);
    }
    CheckDriver();
    UpdateRemotePosition();
    if (Pawn->PossessorMode == PossessorMode::NetworkPlayer && RoundNews::HasServerEnded(*OrbisSyncSystem))
        PawnDrivers::LeaveToItself(*Pawn);
    ShowVerdicts();
    ShowSpectating();
}

bool BaseOrbisSyncController::HasVerdict() const
{
    return Entity->HasComponent<Ecs::Qualified>() || Entity->HasComponent<Ecs::Eliminated>();
}

void BaseOrbisSyncController::CheckDriver()
{
    const PawnDrivers drivers{ServerOutputSystem, BotManager};
    if (Entity->HasComponent<Ecs::LocalPlayerTag>()) {
        if (std::exchange(Input, PlayerInput::Local) != PlayerInput::Local)
            drivers.GiveToLocalPlayer(*Pawn);
    } else if (!Entity->HasComponent<Ecs::LocalBotTag>()) {
        if (std::exchange(Input, PlayerInput::Network) != PlayerInput::Network)
            drivers.GiveToNetwork(*Pawn, HasVerdict());
    } else if (Entity->HasComponent<Ecs::Bot>() && !Entity->HasComponent<Ecs::Spectator>()) {
        if (std::exchange(Input, PlayerInput::LocalBot) != PlayerInput::LocalBot)
            drivers.GiveToBot(*Pawn, Entity->GetComponent<Ecs::Bot>().Dumbness);
    }
}

void BaseOrbisSyncController::UpdateRemotePosition()
{
    if (Input != PlayerInput::Network || !Entity->HasComponent<Ecs::ServerPosition3>())
        return;
    const std::uint8_t version = Entity->GetComponent<Ecs::Version>().Value;
    if (std::exchange(LastVersion, version) == version)
        return;
    NetworkPawnMovement->UpdateLatestKey(NetworkKeyOf(*Entity));
    TimeBeforeHold = TimeoutSync;
}

void BaseOrbisSyncController::OnUpdate()
{
    if (TimeBeforeHold >= 0)
        TimeBeforeHold -= Clock::Current().FrameSeconds();
    if (NetworkPawnMovement)
        NetworkPawnMovement->HoldPosition(TimeBeforeHold <= 0);
}

void BaseOrbisSyncController::ShowVerdicts()
{
    const bool isLocal = Input == PlayerInput::Local;
    CameraManager& camera = *GameWorldEssentials::Essentials->CameraManager;
    MedalDisplayController& medals = *GameCanvasEssentials::Essentials->MedalDisplayController;

    if (const Ecs::Medal* const medal = Entity->TryGetComponent<Ecs::Medal>(); medal && isLocal)
        medals.SetMedal(*medal);
    if (Entity->HasComponent<Ecs::Qualified>()) {
        OnPlayerQualified(isLocal);
        if (isLocal) {
            Pawn->Qualify();
            camera.CameraCloseup();
        }
    }
    if (Entity->HasComponent<Ecs::Eliminated>()) {
        OnPlayerEliminated(isLocal);
        if (isLocal) {
            Pawn->Eliminate();
            camera.CameraCloseup();
            if (MatchModeConfig->UseMedal)
                medals.SetEliminated();
        }
    }
}

void BaseOrbisSyncController::ShowSpectating()
{
    if (!Entity->HasComponent<Ecs::Spectator>())
        return;
    UpdateSpectatorManager(Entity->GetComponent<Ecs::ServerId>().Value);
    OnPlayerSpectating(Input == PlayerInput::Local);
    if (!HasVerdict()) { // came only to watch
        Pawn->SetUiInfoDisplayActive(false);
        Pawn->Owner().SetActive(false);
    }
}

void BaseOrbisSyncController::ShowRecord()
{
    if (RecordShown || !Entity->HasComponent<Ecs::LocalPlayerTag>()
        || !RoundNews::TakeRecord(*Entity, GameModeConfig->Performance))
        return;
    RecordShown = true;
    RoundNews::ShowPerformance(false);
    if (HasVerdict())
        RoundNews::ShowPerformance(true);
}

void BaseOrbisSyncController::EcsDestroy()
{
    if (!Pawn)
        return;
    GameWorldEssentials::Essentials->PawnManager->DestroyPawn(*Entity);
    PawnDrivers{ServerOutputSystem, BotManager}.DismissBot(*Pawn);
    Pawn->Owner().Destroy();
}

} // namespace Kwex::Valdor
