/*
 * Works out how each player's pawn appears to the one who plays here, and fades the grass around
 * that player. Trigger events from the patches change a count per entity in PawnGrass, and each
 * Sync turns counts, teams and distances into a visibility for pawn and carried flag. Init has to
 * come before Sync, since it finds the player manager and subscribes to the patches.
 */
#include "game/modes/flags/field/Ctf2GrassManager.h"

#include "engine/base/Checked.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/modes/flags/Ctf2Player.h"
#include "game/modes/flags/Ctf2PlayerManager.h"
#include "game/modes/flags/field/Ctf2FlagController.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

static constexpr float SightInGrass = 3;

/// From then on its picture is taken.
static bool IsDecided(const Ctf2Player& player)
{
    return player.Qualified || player.Eliminated;
}

void Ctf2GrassController::Describe(TypeBuilder<Ctf2GrassController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2GrassController");
    type.Base<Component>();
}
LIST_TYPE(Ctf2GrassController);

void Ctf2GrassController::OnTriggerEnter(const Touch& touch)
{
    if (const auto pawn = PawnManager::GetPawnController(touch.Other))
        OnGrassEnter(*pawn);
}

void Ctf2GrassController::OnTriggerExit(const Touch& touch)
{
    if (const auto pawn = PawnManager::GetPawnController(touch.Other))
        OnGrassExit(*pawn);
}

void Ctf2GrassManager::Describe(TypeBuilder<Ctf2GrassManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2GrassManager");
    type.Base<GrassShaderManager>();
    type.Required("GrassDetectionRange", &Ctf2GrassManager::GrassDetectionRange);
    type.Required("FadedGrassTransparency", &Ctf2GrassManager::FadedGrassTransparency);
}
LIST_TYPE(Ctf2GrassManager);

void Ctf2GrassManager::Init(const std::vector<ObjectRef<Ctf2GrassController>>& grasses)
{
    PlayerManager = Owner().Find<Ctf2PlayerManager>();
    for (const ObjectRef<Ctf2GrassController>& grass : grasses) {
        grass->OnGrassEnter.Subscribe(*this, [this](PawnController& pawn) { Count(pawn, 1); });
        grass->OnGrassExit.Subscribe(*this, [this](PawnController& pawn) { Count(pawn, -1); });
    }
}

void Ctf2GrassManager::Sync()
{
    const std::vector<Ref<Ctf2Player>> players = PlayerManager->AllPlayers();
    // Points into the players vector, so that copy has to live as long as local and viewer are
    // used.
    const auto* const local = FindFirst(players, [](const auto& player) { return player->IsLocal && !player->Spectator; });
    const Ctf2Player* const viewer = local ? local->Get() : nullptr;
    if (viewer) {
        SetPosition(viewer->Pawn->Owner().Position());
        OpenGrass(PawnGrass[viewer->EntityId] > 0 || IsDecided(*viewer));
    }
    for (const Ref<Ctf2Player>& player : players)
        if (!player->Spectator && player->Pawn->Initialized() && player->SetVisibility(VisibilityOf(*player, viewer)))
            ShowVisibility(*player);
}

void Ctf2GrassManager::OnCreated()
{
    // The base's name is needed here: this class declares an Init of its own, which hides the
    // inherited one.
    GrassShaderManager::Init(GrassDetectionRange);
}

void Ctf2GrassManager::Count(const PawnController& pawn, int change)
{
    // Patches may overlap: entering two gives 2, and leaving one gives 1, so the pawn stays
    // hidden. The floor of 0 covers an exit whose entry was not counted; at -1 the next entry
    // would give 0 and leave the pawn in plain view.
    if (const Ctf2Player* const player = PlayerManager->FindPlayer(pawn))
        PawnGrass[player->EntityId] = std::max(PawnGrass[player->EntityId] + change, 0);
}

Ctf2PawnVisibility Ctf2GrassManager::VisibilityOf(const Ctf2Player& player, const Ctf2Player* viewer)
{
    if (PawnGrass[player.EntityId] == 0 || IsDecided(player))
        return Ctf2PawnVisibility::Visible;
    if (!viewer)
        return Ctf2PawnVisibility::Invisible;
    // Translucent tells that the viewer stands in grass too. A rival in the grass 2.5 away is then
    // translucent and one at 3.5 invisible; from outside the grass even a rival at 1 stays
    // invisible.
    const bool isFound = viewer->Visibility == Ctf2PawnVisibility::Translucent
        && glm::distance(viewer->Pawn->Owner().Position(), player.Pawn->Owner().Position()) <= SightInGrass;
    return player.Team == viewer->Team || isFound ? Ctf2PawnVisibility::Translucent : Ctf2PawnVisibility::Invisible;
}

void Ctf2GrassManager::ShowVisibility(const Ctf2Player& player)
{
    player.Pawn->SetVisibility(player.Visibility);
    if (player.CarriedFlag)
        player.CarriedFlag->SetVisibility(player.Visibility);
}

void Ctf2GrassManager::OpenGrass(bool isOpen)
{
    constexpr float FadeSeconds = 0.25f;
    // Sync calls this each time, so a fade starts only when the state differs from the last one.
    if (std::exchange(IsOpen, isOpen) != isOpen)
        FadeTo(isOpen ? FadedGrassTransparency : 0, FadeSeconds);
}

} // namespace Kwex::Valdor
