#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Event.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/CallRanks.h"
#include "game/domain/abilities/AbilityName.h"
#include "game/domain/match/SessionType.h"
#include "game/match/camera/IBystander.h"
#include "game/pawns/CtfAnswerState.h"
#include "game/pawns/PawnData.h"
#include "game/pawns/PawnListeners.h"
#include "game/pawns/PossessorMode.h"
#include "game/pawns/movement/DeathType.h"

namespace Orbis {
class Collider;
}

namespace Kwex::Valdor {

class AbilityConfig;
class AbilityConfigManager;
class GameCharacter;
class GameModeConfig;
class IServerOutputSystem;
class PawnAbilityPositionController;
class PawnAnimatorController;
class PawnGameplayConfig;
class PawnJumpController;
class PawnMovementController;
class PawnStateMachine;
class PawnVfxController;
class PlayerAbilities;
class PlayerCustom;
class ShadowBlob;
class UiInfoDisplayPosition;
struct SnowmanGameplayConfig;
enum class SymbolType;

/// One player's character on the playfield, whoever drives it. Modes, obstacles and abilities tell it here what has happened
/// to it; the state on top of its machine decides what comes of that. Call Init, then LoadCharacter.
class PawnController final : public Component, public IBystander {
public:
    static void Describe(TypeBuilder<PawnController>& type);

    /// The tuning is chosen here for good: a pawn that begins as another client's keeps the bots' when it is taken over.
    /// Pawns of a tutorial have no output.
    void Init(PawnData pawnPlayerData, Valdor::PossessorMode possessorMode, Ref<Valdor::GameModeConfig> gameModeConfig,
        Ref<IServerOutputSystem> serverOutputSystem, Ref<Valdor::PlayerAbilities> playerAbilities);
    void SetActionsListener(ObjectRef<IPawnActionsListener> listener) { ActionsListener = listener; }

    /// The pawn stands still until Loaded. A scripted runner brings its model along, and needs no look.
    void LoadCharacter(Ref<PlayerCustom> playerCustom);

    void SetPossessorMode(Valdor::PossessorMode mode);

    /// Starts afresh for the present driver. Listeners of the former machine no longer reach the pawn.
    void CreateStateMachine();

    bool IsLocalPlayer() const { return PossessorMode == Valdor::PossessorMode::LocalPlayer; }
    /// Whether this client moves it: scripted runners count.
    bool IsLocalPlayerOrBot() const { return IsPlayedHere(PossessorMode) || PossessorMode == Valdor::PossessorMode::Npc; }
    bool Initialized() const;

    Ref<IInputListener> InputListener() const;
    Ref<IWorldEventListener> WorldEventListener() const;
    Ref<ICtfEventListener> CtfEventListener() const;
    Ref<IMvwEventListener> MvwEventListener() const;
    Ref<IJkpEventListener> JkpEventListener() const;

    // What happens to it

    void Qualify();
    void Eliminate();
    void FallOffMap(bool respawn);
    void FallIntoWater(bool respawn);
    void ShockTrigger();
    void ObstacleHit();
    void Stun(float failureStunTime);
    void SpeedUp(float speedBoostDuration);
    /// Takes it out of the physics for a while; the caller puts it in its new place. Where its round ends on the way, `arrive`
    /// does so at once: its picture is taken then.
    void Teleport(float teleportationDuration, std::function<void()> arrive = {});
    /// False while it is invulnerable.
    bool BananaTriggered(std::uint32_t serverId, float knockdownDuration);
    /// It slips until twice the duration after the last call.
    void SnowmanEffect(const SnowmanGameplayConfig& config, float debuffDuration);
    void Tagged();
    void EnterCage();
    void LeaveCage();
    void GrabFlag(SceneObject& flag, TeamDefinition playerTeam);
    void LoseFlag();
    /// Only empties its hand.
    void DiscardFlag();
    void EnterAnswerZone(TeamDefinition playerTeam);
    void StopAnswering();
    void SnakeHit();

    // What floats above its head

    void SetUiInfoDisplayActive(bool active);
    void ShowDisplayCounter(int score, bool isQualified, SessionType sessionType);
    void ShowNickname();
    void ShowNickname(TeamDefinition team, bool isLocal);
    void HideNickname();
    void ShowShield(bool isOn);
    void SetJokenpoDisplayActive(bool active);
    void UpdateJokenpoDisplay(SymbolType symbol, SymbolType localPlayerSymbol, bool isSelf);
    void JokenpoDisplaySorting(SymbolType dealt);
    void UpdateCtfAnsweringState(CtfAnswerState state);

    void SetVisibility(Ctf2PawnVisibility visibility);

    // Abilities

    /// Only shows the use.
    void UseAbility(const Ref<AbilityConfig>& ability);
    void UseAbility(AbilityName name);
    void ApplyModifiers();
    /// As the player's resistance shortens it.
    float GetDizzyDuration(float duration) const;
    bool IsInvulnerable() const { return InvulnerableMode; }
    bool IsAnswering() const;
    /// For the tuning's time and so much more; of several that overlap, the first to end ends all.
    void StartInvulnerableMode(float additionalSeconds);
    void StartSlippingOnIce(float acceleration, float decceleration, float maxSpeed);
    void StopSlippingOnIce(float secondsToStop);

    void DispatchFlagGrabbed(SceneObject& flag, TeamDefinition team);

    /// For a mode's own handler of the pawn's contacts.
    template <class T>
    T& AddColliderComponent()
    {
        GameCollider->SetActive(true);
        return GameCollider->Add<T>();
    }

    // For the developers' tools

    void DebugAbilityUse();
    void DebugApplyModifiers(Ref<Valdor::PlayerAbilities> abilities);
    void DebugSetGameplayConfig(Ref<PawnGameplayConfig> config);
    void DebugUseDebugAbilities(bool isOn);

    Event<PawnMovementController&, SceneObject&, TeamDefinition> OnFlagGrabbed;

    Valdor::PossessorMode PossessorMode = Valdor::PossessorMode::None;
    PawnData PawnPlayer;
    Ref<Valdor::GameModeConfig> GameModeConfig;
    Ref<PawnGameplayConfig> GameplayConfig;
    Ref<Valdor::PlayerAbilities> PlayerAbilities;
    Ref<IServerOutputSystem> ServerOutputSystem;
    Ref<Valdor::AbilityConfigManager> AbilityConfigManager;
    Ref<PawnStateMachine> StateMachine;
    ObjectRef<IPawnActionsListener> ActionsListener; // only the local player's has one
    bool Loaded = false;
    bool IsGoneForGood = false;   // it fell or was bitten, so there is nothing of it to be seen
    std::function<void()> Arrive; // of the latest teleport

    ObjectRef<PawnAnimatorController> AnimatorController;
    ObjectRef<PawnVfxController> VfxController;
    ObjectRef<PawnMovementController> MovementController;
    ObjectRef<PawnJumpController> JumpController;
    ObjectRef<PawnAbilityPositionController> AbilityPositionController;
    ObjectRef<Valdor::GameCharacter> GameCharacter;
    ObjectRef<Valdor::ShadowBlob> ShadowBlob;
    ObjectRef<Valdor::UiInfoDisplayPosition> UiInfoDisplayPosition;
    ObjectRef<SceneObject> GameCollider;   // a trigger, off until a mode wants it
    ObjectRef<Collider> CharacterCollider; // the one that meets other pawns

private:
    int CallRank() const override { return CallRanks::Pawn; }
    void OnEnabled() override;
    void OnDisabled() override;
    void OnRemoved() override;
    void OnUpdate() override;
    void OnStep() override;

    Routine Load(Ref<PlayerCustom> playerCustom);
    void InitCompanions();
    void ShedFormerStates();
    void HoldFlag(SceneObject& flag);
    void OnPlayerDied(DeathType deathType, Vector3 position);
    void EndSlipping();

    AssetRef<Valdor::AbilityConfigManager> DefaultAbilityConfigManager;
    AssetRef<Valdor::AbilityConfigManager> DebugAbilityConfigManager;
    AbilityName DebugAbility = AbilityName::Banana;

    ObjectRef<SceneObject> FlagToHold; // grabbed before there was a hand
    RoutineHandle Snowman;
    RoutineHandle StopSlipping;
    bool InvulnerableMode = false;
};

} // namespace Kwex::Valdor
