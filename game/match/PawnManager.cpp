#include "game/match/PawnManager.h"

#include "engine/assets/Scenes.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "framework/application/Lookups.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/display/trivia/TriviaViewManager.h"
#include "game/match/input/InputManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/PlayerPart.h"
#include "game/pawns/Spawner.h"
#include "game/pawns/movement/NetworkPawnMovement.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/services/account/IAccountService.h"
#include "game/session/IGameSession.h"
#include "game/session/IGameSessionService.h"
#include "game/session/SessionEcs.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/output/ServerOutputSystem.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void PawnManager::Describe(TypeBuilder<PawnManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Pawn.PawnManager");
    type.Base<Component>();
    type.Member("Spawner", &PawnManager::Spawner);
    type.Required("PawnTemplate", &PawnManager::PawnTemplate);
}
LIST_TYPE(PawnManager);

void PawnManager::Init(Ref<Valdor::GameModeConfig> gameModeConfig)
{
    GameModeConfig = std::move(gameModeConfig);
    PawnControllers = {};
    if (!Spawner)
        Spawner = Scenes::Current().Find<Valdor::Spawner>();
}

PawnController& PawnManager::CreateNewPawn(const Entity& entity)
{
    const PawnData player{entity.GetComponent<Ecs::ServerId>().Value, entity.GetComponent<Ecs::Player>().Nickname,
        entity.GetComponent<Ecs::Index>().Value};
    const Ref<PlayerCustom> look = entity.GetComponent<Ecs::Custom>().Value;
    const bool isLocal = entity.HasComponent<Ecs::LocalPlayerTag>();
    const auto output = GetService<IGameSessionService>()->GetCurrentSession()->Ecs()->GetSystem<ServerOutputSystem>();
    const auto account = GetService<IAccountService>();

    PawnController& pawn = Spawn(player);
    pawn.Init(player, isLocal ? PossessorMode::LocalPlayer : PossessorMode::NetworkPlayer, GameModeConfig, output,
        isLocal ? account->PlayerLocal()->Abilities : account->CreateEmptyPlayerAbilities());
    if (!entity.HasComponent<Ecs::Spectator>())
        SetupLocalPlayerCustomAndName(pawn, look);
    if (isLocal) {
        SetupLocalPawn(pawn);
        GameCanvasEssentials::Essentials->TriviaViewManager->SetCurrentPlayer(player.ServerID);
    }
    Register(pawn);
    return pawn;
}

PawnController& PawnManager::CreateSinglePlayerLocalPawn(const std::string& playerName, const Ref<PlayerCustom>& playerCustom)
{
    const PawnData player{0, playerName, 0};
    PawnController& pawn = Spawn(player);
    pawn.Init(
        player, PossessorMode::LocalPlayer, GameModeConfig, nullptr, GetService<IAccountService>()->CreateEmptyPlayerAbilities());
    pawn.Owner().Find<NetworkPawnMovement>()->WritePositions = false;
    SetupLocalPlayerCustomAndName(pawn, playerCustom);
    SetupLocalPawn(pawn);
    Register(pawn);
    return pawn;
}

PawnController& PawnManager::Spawn(const PawnData& player)
{
    const SpawnPoint& spawnPoint = Spawner->GetSpawnByIndex(player.Index);
    SceneObject& object = Clone(*PawnTemplate, spawnPoint.Position(), spawnPoint.Rotation(), &Owner());
    object.Name = fmt::format("{}:{}", player.ServerID, player.NickName);
    return *object.Find<PawnController>();
}

void PawnManager::Register(PawnController& pawn)
{
    PawnControllers.Add(pawn.PawnPlayer.ServerID, pawn);
    OnPawnCreated(pawn);
}

void PawnManager::SetupLocalPlayerCustomAndName(PawnController& pawn, const Ref<PlayerCustom>& playerCustom)
{
    pawn.LoadCharacter(playerCustom);
    pawn.ShowNickname();
}

void PawnManager::SetupLocalPawn(PawnController& pawn)
{
    SetupLocalPlayerCamera(pawn, Spawner->GetSpawnByIndex(pawn.PawnPlayer.Index));
    ConnectInput(pawn);
    pawn.SetActionsListener(GameWorldEssentials::Essentials->InputManager);
}

void PawnManager::SetupLocalPlayerCamera(PawnController& pawn, const SpawnPoint& spawnPoint)
{
    GameWorldEssentials::Essentials->CameraManager->SetupCameraOnPlayer(pawn.Owner(), spawnPoint.Rotation());
    pawn.MovementController->OnDie.Subscribe(
        *this, [this](DeathType death, Vector3 position) { OnLocalPawnDied(death, position); });
}

void PawnManager::ConnectInput(PawnController& pawn)
{
    DisconnectInput();
    FedListener = pawn.InputListener();
    GameWorldEssentials::Essentials->InputManager->RegisterListener(FedListener);
}

void PawnManager::DisconnectInput()
{
    if (FedListener)
        GameWorldEssentials::Essentials->InputManager->RemoveListener(FedListener);
    FedListener = nullptr;
}

void PawnManager::DestroyPawn(const Entity& entity)
{
    const std::uint32_t serverId = entity.GetComponent<Ecs::ServerId>().Value;
    const ObjectRef<PawnController>* const pawn = PawnControllers.Find(serverId);
    if (pawn && *pawn && (*pawn)->InputListener() == FedListener)
        DisconnectInput();
    PawnControllers.Remove(serverId);
    OnPawnRemoved(serverId);
}

std::vector<ObjectRef<PawnController>> PawnManager::GetLocalPlayers() const
{
    std::vector<ObjectRef<PawnController>> pawns = PawnControllers.Values();
    std::erase_if(pawns, [](const ObjectRef<PawnController>& pawn) { return pawn->Owner().Tag != PawnTag; });
    return pawns;
}

ObjectRef<PawnController> PawnManager::GetPawnControllerByIndex(int index) const
{
    for (const ObjectRef<PawnController>& pawn : PawnControllers.Values())
        if (pawn->PawnPlayer.Index == index)
            return pawn;
    return nullptr;
}

ObjectRef<PawnController> PawnManager::GetLocalPawn() const
{
    for (const ObjectRef<PawnController>& pawn : PawnControllers.Values())
        if (pawn->IsLocalPlayer())
            return pawn;
    return nullptr;
}

ObjectRef<PawnController> PawnManager::GetPawnController(const Collider& collider)
{
    const Body* const body = collider.IsTrigger ? nullptr : collider.AttachedBody();
    if (!body || body->Owner().Tag != PawnTag)
        return nullptr;
    const ObjectRef<PawnController> pawn = body->Owner().Find<PawnController>();
    if (!pawn)
        throw InvalidOperationError("Player '" + collider.OwnerName() + "' has no PawnController");
    return pawn;
}

PossessorMode PawnManager::GetPossessorMode(const Collider& collider)
{
    const ObjectRef<PawnController> pawn = GetPawnController(collider);
    return pawn ? pawn->PossessorMode : PossessorMode::None;
}

ObjectRef<PawnController> PawnManager::GetPawnPlayedHere(const Collider& collider)
{
    const ObjectRef<PawnController> pawn = GetPawnController(collider);
    return pawn && IsPlayedHere(pawn->PossessorMode) ? pawn : nullptr;
}

void PawnManager::DebugAddTestPawn(PawnController& pawn)
{
    PawnControllers.Add(static_cast<std::uint32_t>(PawnControllers.Count()), pawn);
}

} // namespace Kwex::Valdor
