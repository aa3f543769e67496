#include "game/pawns/PawnController.h"

#include "engine/physics/Collider.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/player/PlayerParts.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/display/followers/UiInfoDisplayManager.h"
#include "game/match/display/followers/UiInfoDisplayPosition.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/pawns/abilities/PawnAbilityPositionController.h"
#include "game/pawns/abilities/SnowmanConfig.h"
#include "game/pawns/characters/GameCharacter.h"
#include "game/pawns/characters/SocketsController.h"
#include "game/pawns/looks/PawnAnimatorController.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/looks/ShadowBlob.h"
#include "game/pawns/movement/PawnJumpController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/pawns/states/LocomotionStates.h"
#include "game/pawns/states/PawnStateMachine.h"
#include "game/pawns/states/ReactionStates.h"
#include "game/session/output/IServerOutputSystem.h"
#include "game/widgets/effects/AudioPlayer.h"
#include "game/widgets/modes/GameModeConfig.h"
#include "game/widgets/modes/PawnGameplayConfig.h"

namespace Kwex::Valdor {
namespace {

constexpr float OwnNameHeight = 2.3f;

/// Null while a round is being left, and in scenes without a display.
UiInfoDisplayManager* FindInfoDisplays()
{
    return GameCanvasEssentials::Essentials ? GameCanvasEssentials::Essentials->UiInfoDisplayManager.Get() : nullptr;
}

} // namespace

void PawnController::Describe(TypeBuilder<PawnController>& type)
{
    type.Name("Kwex.Valdor.PawnController");
    type.Base<Component>();
    type.Base<IBystander>();
    type.Required("DefaultAbilityConfigManager", &PawnController::DefaultAbilityConfigManager);
    type.Member("DebugAbilityConfigManager", &PawnController::DebugAbilityConfigManager);
    type.Member("DebugAbility", &PawnController::DebugAbility);
    type.Required("AnimatorController", &PawnController::AnimatorController);
    type.Required("VfxController", &PawnController::VfxController);
    type.Required("MovementController", &PawnController::MovementController);
    type.Required("JumpController", &PawnController::JumpController);
    type.Required("AbilityPositionController", &PawnController::AbilityPositionController);
    type.Required("GameCharacter", &PawnController::GameCharacter);
    type.Required("ShadowBlob", &PawnController::ShadowBlob);
    type.Required("UiInfoDisplayPosition", &PawnController::UiInfoDisplayPosition);
    type.Required("GameCollider", &PawnController::GameCollider);
    type.Required("CharacterCollider", &PawnController::CharacterCollider);
}
LIST_TYPE(PawnController);

void PawnController::Init(PawnData pawnPlayerData, Valdor::PossessorMode possessorMode,
    Ref<Valdor::GameModeConfig> gameModeConfig, Ref<IServerOutputSystem> serverOutputSystem,
    Ref<Valdor::PlayerAbilities> playerAbilities)
{
    GameModeConfig = std::move(gameModeConfig);
    const bool isRemote = possessorMode == PossessorMode::NetworkPlayer;
    GameplayConfig = Ref(&*(isRemote ? GameModeConfig->BotGameplayConfig : GameModeConfig->LocalPlayerGameplayConfig));
    ServerOutputSystem = std::move(serverOutputSystem);
    SetPossessorMode(possessorMode);
    GameCharacter->Init();
    PawnPlayer = std::move(pawnPlayerData);
    PlayerAbilities = std::move(playerAbilities);
    AbilityConfigManager = DefaultAbilityConfigManager.Get();
    CreateStateMachine();
}

void PawnController::SetPossessorMode(Valdor::PossessorMode mode)
{
    PossessorMode = mode;
    for (const ObjectRef<AudioPlayer>& player : Owner().FindAllBelow<AudioPlayer>())
        player->NonLocalPlayerMute(IsLocalPlayer());
}

void PawnController::CreateStateMachine()
{
    if (StateMachine) {
        StateMachine->Retire();
        ShedFormerStates();
    }
    StateMachine = MakeRef<PawnStateMachine>(*this);
    if (IsLocalPlayerOrBot())
        StateMachine->Push(MakeRef<IdleState>());
    else
        StateMachine->Push(MakeRef<NetworkState>());
    MovementController->SetWorldListener(StateMachine);
}

// A bot changes hands in mid-run. Nobody would end what its dropped states, or its former host's flags, have begun.
void PawnController::ShedFormerStates()
{
    AnimatorController->Relax();
    JumpController->JumpRelease();
    for (const VfxType loop : {VfxType::Stun, VfxType::Knockdown, VfxType::SpeedBoost, VfxType::Answering})
        VfxController->StopVfx(loop);
    if (!InvulnerableMode)
        VfxController->StopVfx(VfxType::SkillInvulnerable);
    Snowman.Stop();
    StopSlipping.Stop();
    EndSlipping();
}

void PawnController::LoadCharacter(Ref<PlayerCustom> playerCustom)
{
    StartRoutine(Load(std::move(playerCustom)));
}

Routine PawnController::Load(Ref<PlayerCustom> playerCustom)
{
    if (PossessorMode != PossessorMode::Npc) {
        const Task<> model = GameCharacter->LoadSkinAndColor(playerCustom, IsLocalPlayer());
        co_await Until([model] { return model.IsDone(); }); // however it ends
    }
    InitCompanions();
    Loaded = true;
}

void PawnController::InitCompanions()
{
    // A scripted runner's model was put there by hand, not loaded.
    SocketsController& sockets = *GameCharacter->Owner().FindBelow<SocketsController>();
    AbilityPositionController->Init(GameplayConfig);
    AnimatorController->Init(sockets, AnimationMode::Gameplay);
    JumpController->Init(GameplayConfig, *AnimatorController, *MovementController);
    VfxController->Init();
    MovementController->Init(GameplayConfig, GameModeConfig, PlayerAbilities, PossessorMode);
    ApplyModifiers(); // also for another client's pawn, which has none, but needs its dive should it be taken over
    ShadowBlob->SetTracerOrigin(sockets.Sockets.Body.SocketTransform);
    if (IsLocalPlayer())
        ShadowBlob->SetPlayerAura();
    if (FlagToHold)
        HoldFlag(*std::exchange(FlagToHold, nullptr));
}

bool PawnController::Initialized() const
{
    return MovementController->Initialized;
}

void PawnController::OnEnabled()
{
    AnimatorController->OnHideElements.Subscribe(*this, [this](bool hide) { SetUiInfoDisplayActive(!hide); });
    MovementController->OnDie.Subscribe(*this, &PawnController::OnPlayerDied);
}

void PawnController::OnDisabled()
{
    AnimatorController->OnHideElements.Unsubscribe(*this);
    MovementController->OnDie.Unsubscribe(*this);
}

void PawnController::OnRemoved()
{
    if (StateMachine)
        StateMachine->Retire();
}

void PawnController::OnUpdate()
{
    if (Loaded)
        StateMachine->Update();
}

void PawnController::OnStep()
{
    if (Loaded)
        StateMachine->Step();
}

void PawnController::OnPlayerDied(DeathType /*deathType*/, Vector3 /*position*/)
{
    if (IsLocalPlayer() && GameWorldEssentials::Essentials && GameWorldEssentials::Essentials->CameraManager)
        GameWorldEssentials::Essentials->CameraManager->RecenterCamera({});
}

Ref<IInputListener> PawnController::InputListener() const
{
    return StateMachine;
}

Ref<IWorldEventListener> PawnController::WorldEventListener() const
{
    return StateMachine;
}

Ref<ICtfEventListener> PawnController::CtfEventListener() const
{
    return StateMachine;
}

Ref<IMvwEventListener> PawnController::MvwEventListener() const
{
    return StateMachine;
}

Ref<IJkpEventListener> PawnController::JkpEventListener() const
{
    return StateMachine;
}

void PawnController::Qualify()
{
    AnimatorController->StopPlaying(true);
    VfxController->PlayVfx(VfxType::VictoryCheer);
    StateMachine->OnQualified();
}

void PawnController::Eliminate()
{
    StateMachine->OnEliminated();
}

void PawnController::FallOffMap(bool respawn)
{
    IsGoneForGood |= !respawn;
    StateMachine->OnFallOffMap(respawn);
}

void PawnController::FallIntoWater(bool respawn)
{
    StateMachine->OnFallIntoWater(respawn);
}

void PawnController::ShockTrigger()
{
    StateMachine->OnShockTriggered();
}

void PawnController::ObstacleHit()
{
    StateMachine->OnObstacleHit();
}

void PawnController::Stun(float failureStunTime)
{
    StateMachine->OnStun(failureStunTime);
}

void PawnController::SpeedUp(float speedBoostDuration)
{
    StateMachine->OnSpeedUp(speedBoostDuration);
}

void PawnController::Teleport(float teleportationDuration, std::function<void()> arrive)
{
    Arrive = std::move(arrive);
    StateMachine->OnTeleport(teleportationDuration);
}

bool PawnController::BananaTriggered(std::uint32_t serverId, float knockdownDuration)
{
    if (InvulnerableMode)
        return false;
    StateMachine->OnBananaTriggered(serverId, knockdownDuration);
    return true;
}

void PawnController::SnowmanEffect(const SnowmanGameplayConfig& config, float debuffDuration)
{
    Snowman.Stop();
    StateMachine->OnStartSnowmanEffect(
        config.AccelerationWhenSlipping, config.DeccelerationWhenSlipping, config.SpeedModifierWhenSlipping);
    Snowman = CallAfter(debuffDuration, [this, debuffDuration] { StateMachine->OnEndSnowmanEffect(debuffDuration); });
}

void PawnController::Tagged()
{
    CharacterCollider->SetEnabled(false);
    StateMachine->OnTagged();
}

void PawnController::EnterCage()
{
    CharacterCollider->SetEnabled(true);
    StateMachine->OnEnterCage();
}

void PawnController::LeaveCage()
{
    StateMachine->OnLeaveCage();
}

void PawnController::GrabFlag(SceneObject& flag, TeamDefinition playerTeam)
{
    AnimatorController->SetCarryingFlag(true);
    AnimatorController->AnimateGrab();
    HoldFlag(flag);
    VfxController->PlayVfx(VfxType::FlagGet);
    StateMachine->OnFlagGrabbed(flag, playerTeam);
}

void PawnController::HoldFlag(SceneObject& flag)
{
    constexpr Vector3 TurnInHand{0, -75, 0};
    if (AnimatorController->SocketsController)
        AnimatorController->SocketsController->Grab(flag, TurnInHand);
    else
        FlagToHold = flag;
}

void PawnController::DiscardFlag()
{
    if (AnimatorController->SocketsController)
        AnimatorController->SocketsController->DropAndDestroyFlag();
    else if (FlagToHold)
        FlagToHold->Destroy();
    AnimatorController->SetCarryingFlag(false);
}

void PawnController::LoseFlag()
{
    DiscardFlag();
    StateMachine->OnLoseFlag();
}

void PawnController::EnterAnswerZone(TeamDefinition playerTeam)
{
    StateMachine->OnEnterAnswerZone(playerTeam);
}

void PawnController::StopAnswering()
{
    StateMachine->OnStopAnswering();
}

void PawnController::SnakeHit()
{
    IsGoneForGood = true;
    StateMachine->OnSnakeHit();
}

void PawnController::DispatchFlagGrabbed(SceneObject& flag, TeamDefinition team)
{
    OnFlagGrabbed(*MovementController, flag, team);
}

void PawnController::SetUiInfoDisplayActive(bool active)
{
    if (UiInfoDisplayManager* const displays = FindInfoDisplays())
        displays->SetActive(*UiInfoDisplayPosition, active);
}

void PawnController::ShowDisplayCounter(int score, bool isQualified, SessionType sessionType)
{
    if (UiInfoDisplayManager* const displays = FindInfoDisplays())
        displays->ShowCounter(*UiInfoDisplayPosition, score, isQualified, sessionType);
}

void PawnController::ShowNickname()
{
    ShowNickname(TeamDefinition::Neutral, IsLocalPlayer());
}

void PawnController::ShowNickname(TeamDefinition team, bool isLocal)
{
    UiInfoDisplayManager* const displays = FindInfoDisplays();
    if (!displays)
        return;
    if (isLocal) // clear of the names of the crowd
        UiInfoDisplayPosition->DisplayPosition->SetLocalPosition({0, OwnNameHeight, 0});
    displays->ShowDisplayNickname(*UiInfoDisplayPosition, PawnPlayer.NickName, team, isLocal);
}

void PawnController::HideNickname()
{
    if (UiInfoDisplayManager* const displays = FindInfoDisplays())
        displays->HideDisplayNickname(*UiInfoDisplayPosition);
}

void PawnController::ShowShield(bool isOn)
{
    UiInfoDisplayManager* const displays = FindInfoDisplays();
    if (displays && !PawnPlayer.NickName.empty()) // a scripted runner has no name plate to put it on
        displays->ShowHideSkillInvulnerability(*UiInfoDisplayPosition, isOn);
}

void PawnController::SetJokenpoDisplayActive(bool active)
{
    if (UiInfoDisplayManager* const displays = FindInfoDisplays())
        displays->SetActiveJokenpoDisplay(*UiInfoDisplayPosition, active);
}

void PawnController::UpdateJokenpoDisplay(SymbolType symbol, SymbolType localPlayerSymbol, bool isSelf)
{
    if (UiInfoDisplayManager* const displays = FindInfoDisplays())
        displays->UpdateJokenpoDisplay(*UiInfoDisplayPosition, symbol, localPlayerSymbol, isSelf);
}

void PawnController::JokenpoDisplaySorting(SymbolType dealt)
{
    if (UiInfoDisplayManager* const displays = FindInfoDisplays())
        displays->JokenpoDisplaySorting(*UiInfoDisplayPosition, dealt);
}

void PawnController::UpdateCtfAnsweringState(CtfAnswerState state)
{
    if (UiInfoDisplayManager* const displays = FindInfoDisplays())
        displays->SetCtfAnswerState(*UiInfoDisplayPosition, state);
    AnimatorController->UpdateCtfAnswerState(state);
}

void PawnController::SetVisibility(Ctf2PawnVisibility visibility)
{
    if (visibility == Ctf2PawnVisibility::Invisible)
        VfxController->PlayVfx(VfxType::GrassDisappear);
    else if (visibility == Ctf2PawnVisibility::Translucent)
        VfxController->PlayVfx(VfxType::GrassGoSemitransparent);
    else
        VfxController->PlayVfx(VfxType::GrassAppear);
    VfxController->ToggleFootsteps(visibility == Ctf2PawnVisibility::Visible);
}

void PawnController::UseAbility(const Ref<AbilityConfig>& ability)
{
    VfxController->PlayAbilityUseVfx(ability);
    StartRoutine(AnimatorController->PlayUseAbility());
}

void PawnController::UseAbility(AbilityName name)
{
    UseAbility(AbilityConfigManager->GetActiveAbility(name));
}

void PawnController::ApplyModifiers()
{
    MovementController->ApplyModifiers();
    JumpController->ApplyModifiers(*PlayerAbilities);
}

float PawnController::GetDizzyDuration(float duration) const
{
    return PlayerAbilities->CalculateModifier(AbilityName::NegativeEffectResistance, ModifierType::Stun, duration);
}

bool PawnController::IsAnswering() const
{
    return AnimatorController->IsThinking();
}

void PawnController::StartInvulnerableMode(float additionalSeconds)
{
    InvulnerableMode = true;
    VfxController->PlayVfx(VfxType::SkillInvulnerable);
    CallAfter(GameplayConfig->InvulnerableTime + additionalSeconds, [this] {
        VfxController->StopVfx(VfxType::SkillInvulnerable);
        InvulnerableMode = false;
    });
}

void PawnController::StartSlippingOnIce(float acceleration, float decceleration, float maxSpeed)
{
    if (!Loaded)
        return;
    StopSlipping.Stop();
    VfxController->PlayVfx(VfxType::IceSlip);
    VfxController->IceSlipping(true);
    MovementController->StartSlippingOnIce(acceleration, decceleration, maxSpeed);
}

void PawnController::StopSlippingOnIce(float secondsToStop)
{
    StopSlipping = CallAfter(secondsToStop, [this] { EndSlipping(); });
}

void PawnController::EndSlipping()
{
    VfxController->StopVfx(VfxType::IceSlip);
    VfxController->IceSlipping(false);
    if (Loaded)
        MovementController->StopSlippingOnIce();
}

void PawnController::DebugAbilityUse()
{
    UseAbility(DebugAbility);
}

void PawnController::DebugApplyModifiers(Ref<Valdor::PlayerAbilities> abilities)
{
    PlayerAbilities = std::move(abilities);
    MovementController->DebugSetPlayerAbilities(PlayerAbilities);
    ApplyModifiers();
}

void PawnController::DebugSetGameplayConfig(Ref<PawnGameplayConfig> config)
{
    GameplayConfig = std::move(config);
}

void PawnController::DebugUseDebugAbilities(bool isOn)
{
    AbilityConfigManager = (isOn ? DebugAbilityConfigManager : DefaultAbilityConfigManager).Get();
}

} // namespace Kwex::Valdor
