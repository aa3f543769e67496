#include "game/modes/flags/Ctf2PlayerManager.h"

#include "engine/objects/SceneObject.h"
#include "engine/physics/Touch.h"
#include "engine/text/Label.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/camera/TimelineCinematicController.h"
#include "game/match/obstacles/KineSpeedModifier.h"
#include "game/match/players/BasePlayer.h"
#include "game/modes/common/flags/FlagPlacedVfxHolder.h"
#include "game/modes/flags/field/Ctf2FlagController.h"
#include "game/modes/flags/field/Ctf2TeamBaseManager.h"
#include "game/modes/flags/words/Ctf2CategoryManager.h"
#include "game/pawns/CtfAnswerState.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/PossessorMode.h"
#include "game/pawns/Spawner.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/looks/VfxType.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/session/Words.h"
#include "game/session/components/Command.h"
#include "game/session/components/CommandType.h"
#include "game/session/components/MovementComponents.h"
#include "game/session/components/PawnFlags.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/TeamDefinition.h"
#include "game/session/modes/CtfComponents.h"
#include "game/session/output/IServerOutputSystem.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/widgets/OnDestroyRelayer.h"

namespace Kwex::Valdor {

/// Of several that are set, the first counts.
static constexpr std::pair<AnimationType, CtfAnswerState> AnswerBits[] = {
    {AnimationType::CtfWrong, CtfAnswerState::Wrong},
    {AnimationType::CtfNone, CtfAnswerState::None},
    {AnimationType::CtfDiscarded, CtfAnswerState::Discarded},
    {AnimationType::CtfCorrect, CtfAnswerState::Correct},
    {AnimationType::CtfAnswering, CtfAnswerState::Answering},
};

void Ctf2PlayerCollider::Describe(TypeBuilder<Ctf2PlayerCollider>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2PlayerCollider");
    type.Base<Component>();
}
LIST_TYPE(Ctf2PlayerCollider);

void Ctf2PlayerCollider::OnTriggerEnter(const Touch& touch)
{
    OnTriggerStay(touch);
}

void Ctf2PlayerCollider::OnTriggerStay(const Touch& touch)
{
    const ObjectRef<PawnController> own = Owner().FindAbove<PawnController>();
    const ObjectRef<PawnController> other = PawnManager::GetPawnController(touch.Other);
    if (other && IsPlayedHere(own->PossessorMode))
        OnPlayerCollision(*own, *other);
}

void Ctf2PlayerManager::Describe(TypeBuilder<Ctf2PlayerManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2PlayerManager");
    type.Base<BasePlayerManager>();
    type.Required("PrefabCarriedFlag", &Ctf2PlayerManager::PrefabCarriedFlag);
    type.Required("PrefabPlacedFlag", &Ctf2PlayerManager::PrefabPlacedFlag);
}
LIST_TYPE(Ctf2PlayerManager);

Ctf2Player* Ctf2PlayerManager::FindPlayer(const PawnController& pawn) const
{
    for (const Ref<Ctf2Player>& player : AllPlayers())
        if (player->Pawn.Get() == &pawn)
            return player.Get();
    return nullptr;
}

void Ctf2PlayerManager::BotScore(Ctf2Player& player)
{
    player.SetAnswerState(CtfAnswerState::Correct);
    ServerOutputSystem->SendCommand(CommandType::Score, player.ServerId);
}

void Ctf2PlayerManager::BotCancel(Ctf2Player& player)
{
    player.SetAnswerState(CtfAnswerState::Discarded);
}

void Ctf2PlayerManager::OnEnabled()
{
    for (Event<BasePlayer&>* const verdict : {&OnLocalPlayerQualified, &OnLocalPlayerEliminated})
        verdict->Subscribe(*this, [this](BasePlayer&) { CategoryManager->Close(); });
}

void Ctf2PlayerManager::OnDisabled()
{
    OnLocalPlayerQualified.Unsubscribe(*this);
    OnLocalPlayerEliminated.Unsubscribe(*this);
}

void Ctf2PlayerManager::OnCreated()
{
    TeamBaseManager = Owner().Find<Ctf2TeamBaseManager>();
    CategoryManager = Owner().Find<Ctf2CategoryManager>();
}

void Ctf2PlayerManager::GameAddColliderComponent(PawnController& pawn)
{
    pawn.AddColliderComponent<Ctf2PlayerCollider>().OnPlayerCollision.Subscribe(
        *this, &Ctf2PlayerManager::OnPlayerCollidedWithAnotherPlayer);
}

Ref<Ctf2Player> Ctf2PlayerManager::CreatePlayer(const PlayerArrival& arrival)
{
    const auto* const team = arrival.Spectator ? nullptr : arrival.Entity->TryGetComponent<Ecs::Team>();
    const auto player = MakeRef<Ctf2Player>(arrival, team ? team->Value : TeamDefinition::Neutral);
    if (player->IsLocal)
        GameWorldEssentials::Essentials->TimelineCinematicController->OwnTeam = player->Team;
    if (player->Pawn) {
        const SpawnPoint& spawn = TeamBaseManager->GetSpawnForPlayer(*player);
        player->Pawn->MovementController->SetPosition(spawn.Position(), spawn.Rotation());
        player->Pawn->ShowNickname(player->Team, player->IsLocal);
    }
    return player;
}

void Ctf2PlayerManager::GameUpdatePlayer(Ctf2Player& player)
{
    if (player.Destroyed || player.Spectator || !player.Pawn->Initialized())
        return;
    const bool isPlayedHere = player.IsLocal || player.IsBot();
    if (isPlayedHere)
        LocalCheckCaptureConfirmation(player);
    if (player.SetDizzy(player.Entity->HasComponent<Ecs::Dizzy>()) && player.Dizzy && player.IsLocal)
        OnPlayerDizzy();
    if (player.SetInvincible(player.Entity->HasComponent<Ecs::Invincible>()) && player.Invincible && player.IsLocal)
        OnPlayerInvincible();
    CheckFlag(player);
    if (!isPlayedHere)
        CheckAnswerState(player);
    ShowAnswerOnFlag(player);
}

void Ctf2PlayerManager::LocalCheckCaptureConfirmation(Ctf2Player& player)
{
    auto* const commands = player.Entity->TryGetComponent<Ecs::Command>();
    if (!commands || !commands->Remove(CommandType::CaptureConfirmation))
        return;
    if (player.Entity->HasComponent<Ecs::Flag>()) // who has joined anew learns the letter only now
        CheckFlag(player);
    if (player.CarriedFlag)
        player.CarriedFlag->FlagDeliveredVfx();
    player.HasDeliveredFlag = true;
    player.Pawn->EnterAnswerZone(player.Team);
    player.SetAnswerState(CtfAnswerState::Answering);
    if (player.IsLocal)
        CategoryManager->Open(player.LastHeldLetter);
    OnCaptureConfirmed(player);
}

void Ctf2PlayerManager::CheckFlag(Ctf2Player& player)
{
    const auto* const flag = player.Entity->TryGetComponent<Ecs::Flag>();
    if (!player.SetFlag(flag ? std::optional(flag->Value) : std::nullopt))
        return;
    const bool wasDelivered = std::exchange(player.HasDeliveredFlag, false);
    if (flag)
        HandFlagTo(player);
    else if (wasDelivered)
        player.Pawn->DiscardFlag();
    else
        player.Pawn->LoseFlag();
}

void Ctf2PlayerManager::HandFlagTo(Ctf2Player& player)
{
    player.Pawn->DiscardFlag(); // the snapshots between two flags may all be lost
    player.CarriedFlag = Instantiate(PrefabCarriedFlag, &Owner()).Find<Ctf2FlagController>();
    player.CarriedFlag->Init(player.LastHeldLetter, FlagSpawnCondition::PlayerTaken, player.Team);
    player.Pawn->GrabFlag(player.CarriedFlag->Owner(), player.Team);
    player.CarriedFlag->SetVisibility(player.Visibility);
    if (player.IsLocal)
        TeamBaseManager->GlowBaseAndShowIndicator(player);
}

void Ctf2PlayerManager::PlantFlagBeside(Ctf2Player& player)
{
    constexpr Vector3 Beside{1.1f, 0, 0.2f};
    SceneObject& flag = Instantiate(PrefabPlacedFlag, &Owner());
    flag.SetPosition(player.Pawn->Owner().Position() + Beside);
    flag.FindBelow<Label>()->SetText(player.LastHeldLetter);
    player.PlacedFlag = flag.Find<FlagPlacedVfxHolder>();
    player.PlacedFlag->TeamBelongingTo = player.Team;
    // Who leaves the round takes their flag along.
    player.Pawn->Owner().FindOrAdd<OnDestroyRelayer>().OnObjectDestroyed.Subscribe(
        *player.PlacedFlag, [&flag](SceneObject&) { flag.Destroy(); });
}

void Ctf2PlayerManager::ShowAnswerOnFlag(Ctf2Player& player)
{
    const CtfAnswerState state = player.AnswerState;
    if (std::exchange(player.StateOnFlag, state) == state)
        return;
    if (state == CtfAnswerState::Answering && !player.PlacedFlag)
        PlantFlagBeside(player);
    if (!player.PlacedFlag)
        return;
    FlagPlacedVfxHolder& flag = *player.PlacedFlag;
    if (state == CtfAnswerState::Answering)
        flag.ChangeFlagState(FlagPlacedState::Answering);
    else if (state == CtfAnswerState::Correct)
        flag.ChangeFlagState(FlagPlacedState::Completed);
    else if (flag.CurrentState != FlagPlacedState::Completed) // which has left by itself
        flag.ChangeFlagState(FlagPlacedState::NotFound);
    if (state == CtfAnswerState::None) {
        player.PlacedFlag = nullptr;
        flag.CallAfter(0.5, [&object = flag.Owner()] { object.Destroy(); });
    }
}

void Ctf2PlayerManager::CheckAnswerState(Ctf2Player& player)
{
    const auto* const animation = player.Entity->TryGetComponent<Ecs::AnimationFlags>();
    if (!animation)
        return;
    for (const auto& [bit, state] : AnswerBits)
        if ((static_cast<std::uint32_t>(animation->Flags) & static_cast<std::uint32_t>(bit)) != 0)
            return player.SetAnswerState(state);
}

void Ctf2PlayerManager::OnPlayerCollidedWithAnotherPlayer(PawnController& pawn, PawnController& other)
{
    Ctf2Player* const tackler = FindPlayer(pawn);
    const Ctf2Player* const carrier = FindPlayer(other);
    if (!tackler || !carrier || tackler->HasFlag() || tackler->IsAnswering())
        return;
    const bool isOpen = carrier->Team != tackler->Team && carrier->HasFlag() && !carrier->Invincible && !carrier->IsAnswering();
    if (isOpen && tackler->Tackle(*carrier, TimeSinceStart))
        ServerOutputSystem->SendCommand(CommandType::Tackle, carrier->Index, tackler->ServerId);
}

void CtfsPlayerManager::Describe(TypeBuilder<CtfsPlayerManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctfs.CtfsPlayerManager");
    type.Base<Ctf2PlayerManager>();
    type.Required("Water", &CtfsPlayerManager::Water);
}
LIST_TYPE(CtfsPlayerManager);

void CtfsPlayerManager::OnEnabled()
{
    Ctf2PlayerManager::OnEnabled();
    Water->OnEnter.Subscribe(*this, [](PawnController& pawn) {
        pawn.VfxController->PlayVfx(VfxType::InWater);
        pawn.VfxController->ChangeFootstepMaterial(FootstepMaterial::Water);
    });
    Water->OnExit.Subscribe(*this, [](PawnController& pawn) {
        pawn.VfxController->StopVfx(VfxType::InWater);
        pawn.VfxController->ChangeFootstepMaterial(FootstepMaterial::General);
    });
}

void CtfsPlayerManager::OnDisabled()
{
    Ctf2PlayerManager::OnDisabled();
    if (!Water)
        return;
    Water->OnEnter.Unsubscribe(*this);
    Water->OnExit.Unsubscribe(*this);
}

} // namespace Kwex::Valdor
