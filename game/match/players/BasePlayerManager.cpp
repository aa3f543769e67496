/*
 * Mirrors the round's player entities as BasePlayer records. Each Sync walks the entities that
 * bear an index, admits those without a record, and runs every record it meets through a fixed
 * chain: driver, elimination, medal, qualification, spectating, banner, performance record,
 * destruction. The checks compare what the record remembers with the components that the entity
 * bears now, so that a banner or a change of driver follows from a difference between the two.
 * Destroyed records stay in Players, and lookups by index pass over them. Init has to come before
 * Sync, which needs the systems and the configuration stored there.
 */
#include "game/match/players/BasePlayerManager.h"

#include "engine/base/Lists.h"
#include "framework/logging/Log.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/SpectatorManager.h"
#include "game/match/abilities/AbilitiesManager.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/display/MedalDisplayController.h"
#include "game/match/display/QualificationBannerController.h"
#include "game/match/display/trivia/TriviaViewManager.h"
#include "game/match/players/RoundNews.h"
#include "game/pawns/PawnController.h"
#include "game/session/components/Command.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/output/IServerOutputSystem.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "game/widgets/modes/GameModeConfig.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

/// The line's place says what has happened to the player.
static void LogPlayer(const BasePlayer& player, const Log::Place& place = Log::Place::current())
{
    Log::I(fmt::format("Index: {} EntityId: {}", player.Index, player.EntityId), place);
}

/// By the server's word. Of those whose clients see them fall in one moment, the last still wins.
static bool IsOut(const BasePlayer& player)
{
    return player.Entity->HasComponent<Ecs::Eliminated>();
}

void BasePlayerManager::Describe(TypeBuilder<BasePlayerManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Player.BasePlayerManager");
    type.Base<Component>();
}

void BasePlayerManager::Init(Ref<IOrbisSyncSystem> orbisSyncSystem, Ref<IServerOutputSystem> serverOutputSystem,
    ObjectRef<BaseBotManager> botManager, const Ref<PartyUpdate>& partyUpdate, Ref<Valdor::GameModeConfig> gameModeConfig)
{
    OrbisSyncSystem = std::move(orbisSyncSystem);
    ServerOutputSystem = std::move(serverOutputSystem);
    BotManager = botManager;
    GameModeConfig = std::move(gameModeConfig);
    // An onboarding round never reads partyUpdate here. MatchModeConfig then stays null, and
    // CheckMedal returns early because of it.
    if (!GameModeConfig->Onboarding)
        MatchModeConfig = partyUpdate->MatchModeConfig;
    GameWorldEssentials::Essentials->AbilitiesManager->OnAbilityCreated.Subscribe(*this, &BasePlayerManager::OnAbilityCreated);
}

// Final in this class, so a mode does its own clean-up in GameDestroy.
void BasePlayerManager::OnDestroyed()
{
    GameDestroy();
}

// The result is a new vector, so a caller may go through it while Admit appends to Players.
std::vector<Ref<BasePlayer>> BasePlayerManager::AllPlayers() const
{
    return Where(Players, [](const Ref<BasePlayer>& player) { return !player->Destroyed; });
}

BasePlayer* BasePlayerManager::FindByIndex(std::uint8_t index) const
{
    // After a rejoin an index occurs twice in Players, once on the destroyed record and once on
    // the live one. Without the test for Destroyed the older one would be found first.
    const auto* const found
        = FindFirst(Players, [&](const Ref<BasePlayer>& player) { return !player->Destroyed && player->Index == index; });
    return found ? found->Get() : nullptr;
}

BasePlayer& BasePlayerManager::GetPlayer(const PawnController& pawn) const
{
    // The match goes by the index that the pawn carries and not by the pawn object, so it does not
    // depend on what the record's own Pawn refers to.
    BasePlayer* const player = FindByIndex(pawn.PawnPlayer.Index);
    if (!player)
        throw NotFoundError(fmt::format("The pawn {} is no player's.", pawn.OwnerName()));
    return *player;
}

BasePlayer& BasePlayerManager::GetLocalPlayer() const
{
    const auto* const found
        = FindFirst(Players, [](const Ref<BasePlayer>& player) { return !player->Destroyed && player->IsLocal; });
    if (!found)
        throw NotFoundError("The round has no local player.");
    return **found;
}

PawnController& BasePlayerManager::CreateSinglePlayer(const std::string& playerName, const Ref<PlayerCustom>& custom)
{
    PawnController& pawn = GameWorldEssentials::Essentials->PawnManager->CreateSinglePlayerLocalPawn(playerName, custom);
    // No entity stands behind this record, so it must not go through Update, which dereferences
    // Entity. IsLocal is what lets GetLocalPlayer find it.
    Players.push_back(MakePlayer({.Entity = nullptr, .Pawn = pawn, .IsLocal = true}));
    GameCanvasEssentials::Essentials->TriviaViewManager->SetCurrentPlayer(0);
    return pawn;
}

void BasePlayerManager::Sync()
{
    // Taken before the loop, so that the mode's hooks called from Update see this tick's time.
    TimeSinceStart = OrbisSyncSystem->First<Ecs::ServerTime>()->TimeSinceStart;
    for (const Ref<Ecs::Index>& index : OrbisSyncSystem->ListComponents<Ecs::Index>()) {
        Entity& entity = index->Entity();
        // An index alone does not make a player. An entity that lacks either component gets no
        // record until a tick on which it has both.
        if (!entity.HasComponent<Ecs::PlayerTag>() || !entity.HasComponent<Ecs::Player>())
            continue;
        // Matched by entity id and not by index, because a rejoin brings the same index on a new
        // entity. If index 3 was on entity 10 and now comes on entity 42, no record has id 42, and
        // Admit retires the one of entity 10. Destroyed records are found here too: while an old
        // entity is still listed, its record is met again and Update returns at once, where
        // otherwise a second player would be admitted.
        const auto* const known = FindBy(Players, &BasePlayer::EntityId, entity.Id());
        Update(known ? **known : Admit(entity));
    }
}

BasePlayer& BasePlayerManager::Admit(Entity& entity)
{
    PlayerArrival arrival{
        .Entity = Ref(&entity),
        .Pawn = nullptr,
        .ServerId = entity.GetComponent<Ecs::ServerId>().Value,
        .Index = entity.GetComponent<Ecs::Index>().Value,
        .IsLocal = entity.HasComponent<Ecs::LocalPlayerTag>(),
        .Spectator = entity.HasComponent<Ecs::Spectator>(),
        .Qualified = entity.HasComponent<Ecs::Qualified>(),
        .Eliminated = entity.HasComponent<Ecs::Eliminated>(),
    };
    // Done before the new pawn is made and the new record added, so that the search can only meet
    // the older one, and no two live records share an index afterwards.
    if (BasePlayer* const former = FindByIndex(arrival.Index)) // the same player, from before a rejoin
        DestroyPlayer(*former);
    Log::I(this,
        fmt::format(
            "index:{} entityId:{} spectator:{} localPlayer:{}", arrival.Index, entity.Id(), arrival.Spectator, arrival.IsLocal));

    const GameWorldEssentials& world = *GameWorldEssentials::Essentials;
    // A spectator gets no pawn, so Pawn may be null in the record, and the code that uses it later
    // has to allow for that.
    if (!arrival.Spectator) {
        arrival.Pawn = world.PawnManager->CreateNewPawn(entity);
        // The record does not exist yet at this point, so a mode's hook can't look the player up
        // with GetPlayer.
        GameAddColliderComponent(*arrival.Pawn);
    } else if (arrival.IsLocal && !CameraInitialized) {
        // A local player who arrives as a spectator has no pawn to follow, so the camera is given
        // this manager's own object.
        world.CameraManager->SetupCameraOnPlayer(Owner(), NoRotation);
    }
    // Also set when the local player came with a pawn. If that player rejoins as a spectator, the
    // camera is not set up a second time.
    CameraInitialized |= arrival.IsLocal;
    return *Players.emplace_back(MakePlayer(arrival));
}

void BasePlayerManager::Update(BasePlayer& player)
{
    if (player.Destroyed)
        return;
    player.UpdateNetworkPlayerPosition();
    CheckDriver(player);
    // EliminateLocalPlayerOrBot may have taken the player out before the server confirms it. The
    // record's own flag then keeps TakeOut, and with it the mode's hook, from running twice.
    if (!player.Eliminated && IsOut(player))
        TakeOut(player);
    CheckMedal(player);
    // Has to come before CheckSpectator, which holds spectator mode back while the animation of a
    // verdict plays. When both arrive in one tick, the verdict must be known first.
    CheckQualified(player);
    CheckSpectator(player);
    CheckEliminatedBanner(player);
    CheckRecord(player);
    // Comes after the checks, so that a verdict that arrives together with the entity's end is
    // still shown.
    if (Ecs::IsMarkedForDestruction(*player.Entity))
        DestroyPlayer(player);
    AfterUpdate(player);
}

// Works out from the entity who should drive the pawn, and hands it over only if that differs from
// player.Input.
void BasePlayerManager::CheckDriver(BasePlayer& player)
{
    const Entity& entity = *player.Entity;
    const bool isLocal = entity.HasComponent<Ecs::LocalPlayerTag>();
    if (entity.HasComponent<Ecs::Spectator>()) {
        // A spectator may have no pawn, so the method ends in this branch before anything
        // dereferences it. For a local player who drove a pawn before, Input is still Local and
        // the output is not told.
        if (isLocal && player.Input != PlayerInput::Local)
            ServerOutputSystem->SetLocalPlayerSpectator();
        return;
    }

    const Ecs::Bot* const bot = entity.TryGetComponent<Ecs::Bot>();
    // The local player's tag outranks the question whether it is a bot, and whoever is neither
    // follows the network.
    const PlayerInput input = isLocal ? PlayerInput::Local : player.IsBot() ? PlayerInput::LocalBot : PlayerInput::Network;
    // A bot can't be handed over without its Bot component, which holds the Dumbness. Input is
    // left unchanged in that case, so the next tick tries again.
    if (input == player.Input || (input == PlayerInput::LocalBot && !bot))
        return;

    LogPlayer(player);
    player.SetInput(input);
    if (input == PlayerInput::Local)
        Drivers().GiveToLocalPlayer(*player.Pawn);
    else if (input == PlayerInput::LocalBot)
        Drivers().GiveToBot(*player.Pawn, bot->Dumbness);
    else
        Drivers().GiveToNetwork(*player.Pawn, player.Qualified || player.Eliminated);
}

void BasePlayerManager::CheckMedal(BasePlayer& player) const
{
    if (!player.IsLocal || player.MedalShown || !MatchModeConfig || !MatchModeConfig->UseMedal)
        return;
    MedalDisplayController& display = *GameCanvasEssentials::Essentials->MedalDisplayController;
    // Elimination is asked first, so a player with both components gets no medal. With neither of
    // them nothing is marked, and the next tick asks again.
    if (IsOut(player)) {
        display.SetEliminated();
        player.ShowMedal(MedalType::None);
    } else if (const Ecs::Medal* const medal = player.Entity->TryGetComponent<Ecs::Medal>()) {
        player.ShowMedal(medal->ResultType);
        display.SetMedal(*medal);
    }
}

void BasePlayerManager::CheckQualified(BasePlayer& player)
{
    if (player.Qualified || !player.Entity->HasComponent<Ecs::Qualified>())
        return;
    LogPlayer(player);
    player.Qualify();
    // Other players get no closeup whose end could finish the animation, so it is finished at
    // once.
    if (!player.IsLocal) {
        player.FinishQualifiedAnimation();
        return;
    }
    RoundNews::PlayQualifiedBanner(OrbisSyncSystem->First<Ecs::RoundRules>()->IsFinalRound);
    RoundNews::ShowPerformance(true);
    // The callback holds a Ref of its own, because the closeup may end after this manager and its
    // Players are gone. Until it runs, CheckSpectator does not show spectator mode.
    GameWorldEssentials::Essentials->CameraManager->CameraCloseup(
        [player = Ref(&player)] { player->FinishQualifiedAnimation(); });
    OnLocalPlayerQualified(player);
}

void BasePlayerManager::CheckSpectator(BasePlayer& player) const
{
    SpectatorManager& spectating = *GameCanvasEssentials::Essentials->SpectatorManager;
    // Runs for every player, since the spectator list has to learn of the others as well. Only the
    // part below is for the local player.
    if (!player.Spectator && player.Entity->HasComponent<Ecs::Spectator>()) {
        LogPlayer(player);
        player.Spectate();
        spectating.UpdateSpectatorPlayersList(player.ServerId);
    }

    // If the local player qualifies and becomes a spectator in the same tick, Spectate is noted at
    // once, but the mode is shown on the first tick after the closeup has ended.
    const bool isInCloseup = player.PlayingQualifiedAnimation || player.PlayingEliminatedAnimation;
    if (player.IsLocal && player.Spectator && !isInCloseup && !player.ShowingSpectatorMode) {
        LogPlayer(player);
        player.ShowSpectatorMode();
        spectating.ShowSpectatorMode(player.Qualified);
    }
}

void BasePlayerManager::CheckEliminatedBanner(BasePlayer& player)
{
    // Waits for the server's component and not for the record's Eliminated flag. After
    // EliminateLocalPlayerOrBot the banner therefore comes only with the confirmation.
    if (!player.IsLocal || !IsOut(player) || player.ShownEliminatedBanner)
        return;
    player.ShowEliminatedBanner();
    if (player.Pawn)
        player.Pawn->Eliminate();
    GameCanvasEssentials::Essentials->QualificationBannerController->PlayEliminatedBanner();
    RoundNews::ShowPerformance(true);
    if (player.Pawn)
        GameWorldEssentials::Essentials->CameraManager->CameraCloseup(
            [player = Ref(&player)] { player->FinishEliminatedAnimation(); });
    else // the game was started anew after the elimination: there is no face to show
        player.FinishEliminatedAnimation();
    OnLocalPlayerEliminated(player);
}

void BasePlayerManager::CheckRecord(BasePlayer& player) const
{
    if (!player.IsLocal)
        return;
    // Tried on each tick until a time or a score is found. RecordInitialized then ends it, which
    // also keeps the record from being reported again.
    if (!player.RecordInitialized) {
        if (RoundNews::TakeRecord(*player.Entity, GameModeConfig->Performance))
            player.SetRecordInitialized();
        RoundNews::ShowPerformance(false);
    }
    // CheckQualified and CheckEliminatedBanner ask for this display once, with the verdict. Here
    // it is asked for on each tick, so a record that arrives after the verdict gets its call too.
    if (player.Qualified || player.Eliminated)
        RoundNews::ShowPerformance(true);
}

void BasePlayerManager::EliminateLocalPlayerOrBot(const PawnController& pawn)
{
    BasePlayer& player = GetPlayer(pawn);
    // A mode may report the same pawn more than once, and the server still gets a single command.
    if (player.Eliminated)
        return;
    ServerOutputSystem->SendCommand(CommandType::Eliminate, player.ServerId);
    TakeOut(player);
    player.Pawn->Eliminate();
}

// Shared by Update and EliminateLocalPlayerOrBot. Both test Eliminated beforehand, as nothing in
// here stops a second run.
void BasePlayerManager::TakeOut(BasePlayer& player)
{
    LogPlayer(player);
    player.Eliminate();
    GameWorldEssentials::Essentials->PawnManager->DestroyPawn(*player.Entity);
    AfterElimination(player);
}

void BasePlayerManager::DestroyPlayer(BasePlayer& player)
{
    LogPlayer(player);
    // The record gives its pawn away here, and the reference is kept for the steps below. It is
    // null for a player who had none.
    const ObjectRef<PawnController> pawn = player.Destroy();
    GameWorldEssentials::Essentials->PawnManager->DestroyPawn(*player.Entity);
    if (pawn) {
        // Must precede the destruction of the owner, because it reads the pawn's possessor mode
        // and server id and looks up a component on that owner.
        Drivers().DismissBot(*pawn);
        pawn->Owner().Destroy();
    }
}

/// The local player's pawn has shown it already, when the button was let go.
void BasePlayerManager::OnAbilityCreated(AbilityName abilityName, std::uint8_t playerIndex)
{
    // The index may belong to no live player, or to one without a pawn, and the ability is then
    // dropped. A bot of this client is not IsLocal, so its ability is shown from here.
    const BasePlayer* const player = FindByIndex(playerIndex);
    if (player && !player->IsLocal && player->Pawn)
        player->Pawn->UseAbility(abilityName);
}

} // namespace Kwex::Valdor
