/*
 * Runs the turns of a tag match played with rock, paper and scissors. UpdateTurnStep switches
 * between dealing symbols with the cage open and tagging with it closed, then refreshes the
 * markers and tells its listeners. A touch goes through OnPlayerCollided and GetLoserPlayer to a
 * command for the server, while PlayTaggedAnimation shows a catch and ends by taking the pawn to
 * the cage. Init has to come before the first step, which needs the pawns.
 */
#include "game/modes/tag/JkpGameManager.h"

#include "engine/base/Checked.h"
#include "engine/base/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/Colliders.h"
#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/audio/AudioManager.h"
#include "game/domain/config/Config.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/display/AnnouncementPanelController.h"
#include "game/match/display/EndgameCountdownManager.h"
#include "game/match/playfield/CageAreaController.h"
#include "game/modes/tag/JKpPlayerCollider.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/services/config/IConfigService.h"
#include "game/session/output/IServerOutputSystem.h"

#include <fmt/format.h>

namespace Kwex::Valdor {
namespace {

// Given in place of a number of seconds: the announcement stays until ForceClose takes it away.
constexpr int UntilClosed = -1;
constexpr float MusicFadeSeconds = 1;
// Lands a pawn within a square 6 wide around the respawn point.
constexpr float LandingSpread = 3; // from the cage's middle, in x and in z

// False for equal symbols too, so a false answer alone does not mean that the other wins.
bool Beats(SymbolType one, SymbolType other)
{
    using enum SymbolType;
    return (one == Rock && other == Scissors) || (one == Scissors && other == Paper) || (one == Paper && other == Rock);
}

AnnouncementPanelController& Announcements()
{
    return *GameCanvasEssentials::Essentials->AnnouncementPanelController;
}

} // namespace

void JkpGameManager::Describe(TypeBuilder<JkpGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Jkp.JkpGameManager");
    type.Base<Component>();
    type.Required("CageAreaController", &JkpGameManager::CageAreaController);
}
LIST_TYPE(JkpGameManager);

void JkpGameManager::Init(Ref<IServerOutputSystem> outputSystem, Valdor::PawnManager& pawnManager)
{
    OutputSystem = std::move(outputSystem);
    PawnManager = pawnManager;
    CageAreaController->Init();
    CageAreaController->OnPlayerEntered.Subscribe(*this, &JkpGameManager::OnPlayerEnteredCageArea);
    CageAreaController->OnPlayerExited.Subscribe(*this, &JkpGameManager::OnPlayerExitedCageArea);
}

// Steps

void JkpGameManager::UpdateTurnStep(const Ecs::JkpTurn& turn)
{
    // Stored before all else, because the markers and the listeners of OnTurnUpdate read it.
    CurrentStep = turn.Step;
    if (CurrentStep == JkpTurnStep::Tag)
        BeginTag();
    else if (CurrentStep == JkpTurnStep::Shuffle)
        BeginShuffle();
    else
        throw ArgumentError(fmt::format("Step {} is out of range.", static_cast<int>(CurrentStep)));

    // Caged pawns are left out: their marker was hidden on entry and is refreshed as they leave.
    for (const ObjectRef<PawnController>& pawn : PawnManager->GetPawns().Values())
        if (!JKpPlayerCollider::Of(*pawn).InCage)
            UpdateMarker(*pawn);
    // Comes last, so that listeners such as the bots find the cage, the releases and the markers
    // already as the new step wants them.
    OnTurnUpdate();
}

void JkpGameManager::BeginTag()
{
    CageAreaController->Close();
    Announcements().ForceClose(AnnouncementType::JkpShuffle);
    const TimeSpan hint = GetService<IConfigService>()->Config()->Jkp.TagInstructionDuration;
    // The cast drops fractions: a hint of 3.7 seconds is shown for 3.
    Announcements().WriteUnique(AnnouncementType::JkpTagHint, TextKey::jkp_tooltip_tag, static_cast<int>(hint.TotalSeconds()));

    // A host that missed a catch of the last moment, or has started anew, never takes its pawn to the cage.
    for (const ObjectRef<PawnController>& pawn : PawnManager->GetPawns().Values())
        if (JKpPlayerCollider& collider = JKpPlayerCollider::Of(*pawn); collider.IsBeingCaught && !pawn->IsLocalPlayerOrBot())
            collider.Release();
}

void JkpGameManager::BeginShuffle()
{
    // This is the caught pawns' chance to leave, until the next tag step closes the cage.
    CageAreaController->Open();
    Announcements().Write(AnnouncementType::JkpShuffle, TextKey::jkp_tooltip_shuffle, UntilClosed);
}

// Markers

void JkpGameManager::UpdateMarker(PawnController& pawn) const
{
    // While tagging, every pawn with a symbol shows it. While dealing, only the local pawn shows
    // anything, and only once it has been dealt a symbol.
    if (CurrentStep == JkpTurnStep::Tag)
        UpdateJokenpoIcon(pawn);
    else if (const SymbolType* const dealt = FindValue(Symbols, pawn.PawnPlayer.Index);
        CurrentStep == JkpTurnStep::Shuffle && pawn.IsLocalPlayer() && dealt)
        pawn.JokenpoDisplaySorting(*dealt);
    else
        pawn.SetJokenpoDisplayActive(false);
}

void JkpGameManager::UpdateJokenpoIcon(PawnController& pawn) const
{
    const SymbolType* const symbol = FindValue(Symbols, pawn.PawnPlayer.Index);
    // Without a symbol the marker stays as it was.
    if (!symbol)
        return;
    // To one who only watches, everybody is a draw.
    const ObjectRef<PawnController> local = PawnManager->GetLocalPawn();
    const SymbolType* const own = local ? FindValue(Symbols, local->PawnPlayer.Index) : nullptr;
    pawn.SetJokenpoDisplayActive(true);
    // Takes the pawn's symbol and then the one to compare it with. If the local pawn holds Paper
    // and this one Rock, it gets Rock and Paper; if the local pawn has no symbol, it gets Rock
    // twice.
    pawn.UpdateJokenpoDisplay(*symbol, own ? *own : *symbol, pawn.IsLocalPlayer());
}

// Catches

ObjectRef<PawnController> JkpGameManager::GetLoserPlayer(PawnController& player, PawnController& otherPlayer) const
{
    const SymbolType* const one = FindValue(Symbols, player.PawnPlayer.Index);
    const SymbolType* const other = FindValue(Symbols, otherPlayer.PawnPlayer.Index);
    // Null means that nobody loses: a symbol is missing or both are the same. Otherwise the order
    // of the arguments does not matter: Rock and Scissors give the holder of Scissors either way
    // round.
    if (!one || !other || *one == *other)
        return nullptr;
    if (Beats(*one, *other))
        return otherPlayer;
    if (Beats(*other, *one))
        return player;
    // Reached only if a symbol is added without a rule in Beats, since the three known ones are
    // settled above.
    throw InvalidOperationError(fmt::format("Alguma regra não foi programada. {}, {}", NameOf(*one), NameOf(*other)));
}

/// Only the winner's client reports a catch.
void JkpGameManager::OnPlayerCollided(PawnController& player, PawnController& otherPlayer)
{
    // The pawn that catches must be outside the cage; the one it touches may be inside.
    if (CurrentStep != JkpTurnStep::Tag || CageAreaController->IsCaged(player.PawnPlayer.Index))
        return;
    // Where two bots of one client touch and both sensors report it, only the winner's call gets
    // through.
    if (GetLoserPlayer(player, otherPlayer).Get() == &otherPlayer)
        TagPlayer(player, otherPlayer);
}

void JkpGameManager::TagPlayer(const PawnController& winner, const PawnController& loser) const
{
    const PawnData& caught = loser.PawnPlayer;
    Log::I(this, fmt::format(R"(Catched player "{}")", caught.NickName));
    // Nothing changes on the caught pawn here; that is left to PlayTaggedAnimation. The loser is
    // named by index, the winner by ServerID.
    OutputSystem->SendCommand(CommandType::Tag, caught.Index, winner.PawnPlayer.ServerID);
    Log::I(this, fmt::format(R"(Sending Tag command to loser player "{}" "{}".)", caught.NickName, caught.Index));
}

// May run again for a pawn already being caught, as when a bot gets a new host: the collider then
// replaces the old routine.
void JkpGameManager::PlayTaggedAnimation(PawnController& pawn)
{
    Log::I(this, fmt::format(R"(Play tag animation."{}" "{}".)", pawn.PawnPlayer.NickName, pawn.PawnPlayer.Index));
    // Announced before the catch starts, while the body is still where it was caught.
    if (pawn.IsLocalPlayer())
        OnLocalPlayerTagged(pawn.MovementController->Body->Position());
    // Runs later, from the catch routine, so it holds a reference of its own to the manager.
    JKpPlayerCollider::Of(pawn).Tagged([self = ObjectRef(this), &pawn] { self->MoveToEliminationArea(pawn); });
}

void JkpGameManager::MoveToEliminationArea(PawnController& pawn) const
{
    // Other clients do not place the pawn themselves, but still go through the check below.
    if (IsPlayedHere(pawn.PossessorMode)) {
        // Around a respawn point at (10, 0, 5), x falls between 7 and 13 and z between 2 and 8, so
        // that pawns caught together do not all land on one spot.
        const Vector3 offset{Random::Range(-LandingSpread, LandingSpread), 0, Random::Range(-LandingSpread, LandingSpread)};
        pawn.Owner().SetPosition(CageAreaController->RespawnPosition->Position() + offset);
    }
    // One who was caught in the doorway, or before this client joined, is in already: no entry would free them.
    if (JKpPlayerCollider& collider = JKpPlayerCollider::Of(pawn); collider.InCage)
        collider.OnEnterCage();
}

// The cage

bool JkpGameManager::CheckInCage(const PawnController& pawn) const
{
    const float radius = CageAreaController->Owner().Find<SphereCollider>()->Radius();
    // Measured from the respawn point in all three dimensions, and the rim counts as inside: with
    // radius 5, a pawn 3 away in x and 4 in z is in.
    return glm::distance(pawn.Owner().Position(), CageAreaController->RespawnPosition->Position()) <= radius;
}

void JkpGameManager::OnPlayerEnteredCageArea(PawnController& pawn)
{
    Log::I(this, fmt::format(R"(Player "{}" entered the cage area.)", pawn.PawnPlayer.NickName));
    // Music and hint are for this client's own player, while the state below is kept for every
    // pawn that enters.
    if (pawn.IsLocalPlayer()) {
        AudioManager::Instance()->PlayMusic(Music::JkpCage, true, MusicFadeSeconds);
        Announcements().WriteUnique(AnnouncementType::JkpEliminationArea, TextKey::jkp_tooltip_elimination_area, UntilClosed);
    }
    // Also ends a catch still in progress, so the pawn can move once it has arrived.
    JKpPlayerCollider::Of(pawn).OnEnterCage();
}

void JkpGameManager::OnPlayerExitedCageArea(PawnController& pawn)
{
    Log::I(this, fmt::format(R"(Player "{}" exited the cage area.)", pawn.PawnPlayer.NickName));
    if (pawn.IsLocalPlayer()) {
        AudioManager::Instance()->PlayMusic(Music::Jkp, true, MusicFadeSeconds);
        Announcements().ForceClose(AnnouncementType::JkpEliminationArea);
    }
    JKpPlayerCollider::Of(pawn).OnLeaveCage();
    // A step that began while the pawn was caged passed over its marker, so it is brought up to
    // date here.
    UpdateMarker(pawn);
}

void JkpGameManager::VerifyEndGameCountdown(EndgameCountdownManager& countdown, const PawnController& localPawn) const
{
    if (CageAreaController->IsCaged(localPawn.PawnPlayer.Index)) {
        countdown.ShowTimer();
        // While tagging, the timer runs towards the cage's opening; while dealing, it shows how
        // long is left to get out.
        countdown.SetLabel(
            CurrentStep == JkpTurnStep::Tag ? TextKey::jkp_time_open_cage_label : TextKey::jkp_time_leave_cage_label);
    } else if (countdown.DisplayedTimer()) {
        // Hidden only if shown, so this can be called again and again for a pawn that is free.
        countdown.HideTimer(false);
    }
}

} // namespace Kwex::Valdor
