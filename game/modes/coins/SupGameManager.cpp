/*
 * Runs the coin board on this client: it puts up walls and coins for a turn, switches gates,
 * teleporters and force field from step to step, and shows what the server confirms. SetLayout has
 * to come before SetTurnPhase in a new turn, because the steps act on CurrentLayout. Confirmations
 * come after both and after SetTilesCoinCount, since they look things up by the ids settled there,
 * and some of them depend on Phase. What pawns touch goes the other way, through Ask to the
 * server.
 */
#include "game/modes/coins/SupGameManager.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/base/Checked.h"
#include "engine/effects/Particles.h"
#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/modes/coins/SupBotManager.h"
#include "game/modes/coins/SupCollectibleController.h"
#include "game/modes/coins/SupGate.h"
#include "game/modes/coins/SupTeleporter.h"
#include "game/modes/coins/SupTile.h"
#include "game/modes/coins/SupWallLayout.h"
#include "game/services/texts/ITextService.h"
#include "game/session/output/IServerOutputSystem.h"
#include "game/widgets/TextController.h"
#include "game/widgets/effects/AudioPlayer.h"

namespace Kwex::Valdor {
namespace {

/// Absent for an id outside the list.
template <class T>
ObjectRef<T> ById(const std::vector<ObjectRef<T>>& things, int id)
{
    return id >= 0 && id < std::ssize(things) ? things[static_cast<std::size_t>(id)] : nullptr;
}

/// On a ring that is turned a little, so that no coin hides behind another. A single one lies in the middle.
Vector3 PlaceOfCoin(int coin, int count, float radius)
{
    // A share of the gap between two coins, not an angle. Three coins lie 120 degrees apart, so
    // they stand at about 40, 160 and 280 degrees.
    constexpr float Lead = 0.333f;
    const float degrees = (static_cast<float>(coin) + Lead) * 360 / static_cast<float>(count);
    return count == 1 ? Vector3(0) : FromAngles({0, degrees, 0}) * Vector3(radius, 0, 0);
}

} // namespace

void SupGameManager::Describe(TypeBuilder<SupGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sup.SupGameManager");
    type.Base<Component>();
    type.Required("Layouts", &SupGameManager::Layouts);
    type.Required("Tiles", &SupGameManager::Tiles);
    type.Required("Teleporters", &SupGameManager::Teleporters);
    type.Member("CoinSpawnRadius", &SupGameManager::CoinSpawnRadius);
    type.Required("CollectablePrefab", &SupGameManager::CollectablePrefab);
    type.Required("ForceField", &SupGameManager::ForceField);
    type.Required("ForceFieldColliders", &SupGameManager::ForceFieldColliders);
    type.Required("AnimatorEnvironment", &SupGameManager::AnimatorEnvironment);
    type.Required("PfxPoof", &SupGameManager::PfxPoof);
    type.Required("AudioStageWarning", &SupGameManager::AudioStageWarning);
    type.Required("AudioStageGo", &SupGameManager::AudioStageGo);
    type.Required("AudioCollectibleSpawn", &SupGameManager::AudioCollectibleSpawn);
    type.Required("AudioWallsUp", &SupGameManager::AudioWallsUp);
    type.Required("AudioWallsDown", &SupGameManager::AudioWallsDown);
    // A Member and not Required, so SetTurnPhase checks for it. The Required references are used
    // without a check.
    type.Member("BotManager", &SupGameManager::BotManager);
    type.Method("AntecipationWarning", &SupGameManager::AntecipationWarning);
}
LIST_TYPE(SupGameManager);

void SupGameManager::OnStarted()
{
    for (const ObjectRef<SupWallLayout>& layout : Layouts)
        layout->Init(*this);
    // A teleporter's id is its place in the list. Layouts name their teleporters by it, and the
    // server is told of a used one by it, so the order of the list matters.
    for (std::uint8_t id = 0; const ObjectRef<SupTeleporter>& teleporter : Teleporters)
        teleporter->Init(*this, id++);
}

void SupGameManager::ReportMisfit(const std::string& what)
{
    // Only the first insertion of a text succeeds, so a misfit that comes back with every sync is
    // logged once. It is logged and not thrown, and the rest of the board goes on.
    if (ReportedMisfits.insert(what).second)
        Log::E(this, ArgumentError("The server's " + what + " doesn't fit the board."));
}

// A turn

void SupGameManager::SetLayout(int layout)
{
    constexpr float SinkSeconds = 1;
    CurrentLayout = ById(Layouts, layout);
    // Without a current layout this hides them all.
    for (const ObjectRef<SupWallLayout>& other : Layouts)
        if (other != CurrentLayout)
            other->HideSections();

    // The callback reads CurrentLayout when it fires, not when it was set up. A rise left over
    // from an earlier call would therefore bring up the new layout before its second is over.
    Rising.Stop();
    if (CurrentLayout)
        Rising = CallAfter(SinkSeconds, [this] { CurrentLayout->ShowSections(); });
    else
        ReportMisfit("layout");
}

void SupGameManager::SetTilesCoinCount(const std::vector<std::uint8_t>& tilesCoinCount)
{
    // The list is emptied before the new coins are made, so that their ids start at 0 again.
    // Entries of coins that are already gone are absent and are skipped.
    for (const ObjectRef<SupCollectibleController>& coin : std::exchange(Collectibles, {}))
        if (coin)
            coin->Deactivate();

    if (tilesCoinCount.size() != Tiles.size())
        ReportMisfit("number of tiles");
    // If the lengths differ, only the tiles that both sides know are filled; the others keep their
    // old label and get no coins.
    for (std::size_t index = 0; index < std::min(tilesCoinCount.size(), Tiles.size()); index++) {
        const SupTile& tile = *Tiles[index];
        const int count = tilesCoinCount[index];
        tile.Label->SetText(std::to_string(count));
        for (int number = 0; number < count; number++) {
            SceneObject& coin = Instantiate(CollectablePrefab, &*tile.CoinsParent);
            coin.SetLocalPosition(PlaceOfCoin(number, count, CoinSpawnRadius));
            // Taken before the coin is added, so it equals the coin's index in Collectibles, where
            // ById finds it later. With counts of 2, 0 and 3, the first tile has coins 0 and 1,
            // and the third has 2, 3 and 4.
            const auto id = static_cast<std::uint8_t>(Collectibles.size());
            Collectibles.emplace_back(coin.Find<SupCollectibleController>())->Init(*this, id);
        }
    }
}

void SupGameManager::SetTurnPhase(SupTurnStep phase)
{
    // Set first, because confirmations that arrive for doors and teleporters are judged by it. A
    // step without a branch below changes nothing else on the board except for the bots.
    Phase = phase;
    if (phase == SupTurnStep::Anticipation)
        Anticipate();
    else if (phase == SupTurnStep::SelectingTile)
        OpenWays();
    else if (phase == SupTurnStep::CollectingCoins)
        BringCoins();

    if (BotManager) // last: they choose among the teleporters that work
        BotManager->SetPhase(phase);
}

// Closes the force field and announces the ways of the coming step. The teleporters only play
// their animation here; OpenWays makes them work.
void SupGameManager::Anticipate()
{
    SetForceField(true);
    for (const ObjectRef<SupTeleporter>& teleporter : TeleportersOfLayout())
        teleporter->Antecipate();
    AnimatorEnvironment->SetTrigger("warning");
    PfxPoof->Play();
    AudioWallsUp->Play();
    if (CurrentLayout)
        CurrentLayout->DeactivateGates();
}

// Lowers the force field and makes the current layout's teleporters and gates work. Without a
// layout the field still goes down, but no teleporter is switched on.
void SupGameManager::OpenWays()
{
    SetForceField(false);
    for (const ObjectRef<SupTeleporter>& teleporter : TeleportersOfLayout())
        teleporter->ToggleActivation(true);
    AnimatorEnvironment->SetTrigger("danger");
    AudioStageGo->Play();
    if (CurrentLayout) {
        CurrentLayout->Owner().SetActive(true);
        CurrentLayout->OpenGates();
    }
}

void SupGameManager::BringCoins()
{
    SetForceField(true);
    // All of them and not just the layout's, so that none stays on even if the current layout is
    // absent.
    for (const ObjectRef<SupTeleporter>& teleporter : Teleporters)
        teleporter->ToggleActivation(false);
    // In that case SetLayout has run just before, in the same sync, and its timer would raise the
    // walls again a second after they are hidden here.
    Rising.Stop(); // for one who has only just joined
    if (CurrentLayout) {
        CurrentLayout->DeactivateGates();
        CurrentLayout->HideSections();
    }
    PfxPoof->Play();
    AudioWallsDown->Play();
    AnimatorEnvironment->SetTrigger("ok");
    AudioCollectibleSpawn->Play();
    for (const ObjectRef<SupTile>& tile : Tiles)
        tile->ToggleNumber(false);
}

// The colliders switch at once, while the visible field takes a second to grow or shrink in
// height. A running tween is killed first, or two of them would pull at the same scale.
void SupGameManager::SetForceField(bool isUp)
{
    constexpr float Seconds = 1;
    ForceFieldColliders->SetActive(isUp);
    ForceFieldGrowth.Kill();
    ForceFieldGrowth = TweenScale(*ForceField, {1, isUp ? 1 : 0, 1}, Seconds).SetEase(Ease::OutBack);
}

// Translates the ids in the layout's ActiveTeleporters into teleporters. Without a layout the list
// is empty, so callers need no check of their own.
std::vector<ObjectRef<SupTeleporter>> SupGameManager::TeleportersOfLayout() const
{
    std::vector<ObjectRef<SupTeleporter>> used;
    if (CurrentLayout)
        for (const int id : CurrentLayout->ActiveTeleporters)
            used.push_back(At(Teleporters, id));
    return used;
}

void SupGameManager::ShowTileValue(int tileIndex, bool isHidden)
{
    const ObjectRef<SupTile> tile = ById(Tiles, tileIndex);
    if (!tile)
        return ReportMisfit("number of tiles");
    // Hiding puts a text in place of the count that SetTilesCoinCount wrote. Otherwise the label
    // is left as it stands, and only the animation is played.
    if (isHidden)
        tile->Label->SetText(GetService<ITextService>()->GetString(TextKey::sup_tile_coins_hidden));
    tile->ToggleNumber(true);
}

void SupGameManager::AntecipationWarning()
{
    AudioStageWarning->Play();
}

// The server

void SupGameManager::CoinAvailable(int id)
{
    // ById gives nothing for an id outside the list, and the entry of a coin that is gone is
    // absent too, so a late message for either does nothing.
    if (const ObjectRef<SupCollectibleController> coin = ById(Collectibles, id))
        coin->Activate();
}

void SupGameManager::CoinConfirmedCollected(int id)
{
    if (const ObjectRef<SupCollectibleController> coin = ById(Collectibles, id))
        coin->AnimationCollect();
}

void SupGameManager::DoorConfirmedOpen(int id)
{
    // Door ids count within the current layout's gates, so the same id means another gate once the
    // layout changes.
    if (const ObjectRef<SupGate> gate = CurrentLayout ? ById(CurrentLayout->Gates, id) : nullptr)
        gate->DoorOpen();
}

void SupGameManager::DoorConfirmedClosed(int id, bool closeImmediately)
{
    const ObjectRef<SupGate> gate = CurrentLayout ? ById(CurrentLayout->Gates, id) : nullptr;
    // Closing counts only while tiles are chosen. In another step it would start a warning on a
    // gate that this step has already put out of use, and then shut it.
    if (gate && Phase == SupTurnStep::SelectingTile)
        gate->DoorClose(closeImmediately ? 0 : SupGate::WarningSeconds);
}

void SupGameManager::TeleporterConfirmedClosed(int id)
{
    // For a client that joins while tiles are chosen, OpenWays has just switched on all pairs of
    // the layout, and this turns the used ones off again. If the pair was used on this client, it
    // is already off and Deactivate returns at once.
    if (const ObjectRef<SupTeleporter> teleporter = ById(Teleporters, id); teleporter && Phase != SupTurnStep::Anticipation)
        teleporter->Deactivate();
}

void SupGameManager::Ask(CommandType command, std::uint8_t id, std::uint32_t serverId) const
{
    // Without a server, as when the simulator drives the board, requests are dropped and a touched
    // gate stays open.
    if (ServerOutputSystem)
        ServerOutputSystem->SendCommand(command, id, serverId);
}

} // namespace Kwex::Valdor
