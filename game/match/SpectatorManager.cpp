#include "game/match/SpectatorManager.h"

#include "engine/text/Label.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/Kinomator.h"
#include "game/match/BaseMatchFlowController.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void SpectatorManager::Describe(TypeBuilder<SpectatorManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.SpectatorManager");
    type.Base<Component>();
    type.Required("ButtonNextPlayer", &SpectatorManager::ButtonNextPlayer);
    type.Required("ButtonPreviousPlayer", &SpectatorManager::ButtonPreviousPlayer);
    type.Required("TextPlayerName", &SpectatorManager::TextPlayerName);
    type.Required("ModeLayoutChanger", &SpectatorManager::ModeLayoutChanger);
    type.Required("Kinomator", &SpectatorManager::Kinomator);
    type.Required("ExitPartyButton", &SpectatorManager::ExitPartyButton);
}
LIST_TYPE(SpectatorManager);

void SpectatorManager::Init()
{
    ExitPartyButton->SetClick([] { GetPersistentObject<BaseMatchFlowController>()->OnClickExitMatch(); });
    ButtonNextPlayer->SetClick([this] { ChangeToNextPlayer(); });
    ButtonPreviousPlayer->SetClick([this] { ChangeToPreviousPlayer(); });

    PawnManager& pawns = *GameWorldEssentials::Essentials->PawnManager;
    pawns.OnPawnCreated.Subscribe(*this, [this](PawnController&) { UpdateSelection(); });
    pawns.OnPawnRemoved.Subscribe(*this, [this](std::uint32_t serverId) {
        if (IsPawnSpectating(serverId))
            UpdateSelection();
    });
}

void SpectatorManager::ShowSpectatorMode(bool isQualified)
{
    ModeLayoutChanger->ChangeTo("Spectator");
    CurrentSpectatedPlayer = {};
    ExitPartyButton->Owner().Parent()->SetActive(!isQualified);
    Spectating = true;
    OnSpectatorModeStarted();
    UpdateSelection();
}

void SpectatorManager::OnBackClick() const
{
    ExitPartyButton->TapByKey();
}

void SpectatorManager::UpdateSpectatorPlayersList(std::uint32_t serverId)
{
    if (std::ranges::count(SpectatorIDs, serverId) > 0)
        return;
    SpectatorIDs.push_back(serverId);
    UpdateSelection();
}

std::vector<SpectatedPlayer> SpectatorManager::GetObservablePlayers() const
{
    std::vector<SpectatedPlayer> players;
    for (const ObjectRef<PawnController>& pawn : GameWorldEssentials::Essentials->PawnManager->GetPawns().Values())
        if (std::ranges::count(SpectatorIDs, pawn->PawnPlayer.ServerID) == 0)
            players.push_back({pawn->PawnPlayer.ServerID, pawn->PawnPlayer.NickName, pawn});
    return players;
}

int SpectatorManager::GetPlayerIndex(int index, int playersCount)
{
    if (index < 0)
        return playersCount - 1;
    return index < playersCount ? index : 0;
}

void SpectatorManager::UpdateSelection()
{
    if (Spectating)
        Step(0);
}

/// From a player who is gone, a step of 0 leads to the last one.
void SpectatorManager::Step(int step)
{
    const std::vector<SpectatedPlayer> players = GetObservablePlayers();
    ShowSelection(!players.empty());
    if (players.empty())
        return;

    const auto watched = std::ranges::find(players, CurrentSpectatedPlayer.Id, &SpectatedPlayer::Id);
    const int place = watched == players.end() ? -1 : static_cast<int>(watched - players.begin());
    const SpectatedPlayer& chosen = players[GetPlayerIndex(place + step, static_cast<int>(players.size()))];
    if (step == 0 && chosen.PawnController == CurrentSpectatedPlayer.PawnController)
        return; // told anew, the view would turn back and the question come in again
    CurrentSpectatedPlayer = chosen;
    TextPlayerName->SetText(CurrentSpectatedPlayer.PlayerName);
    OnSpectatedPlayerChanged(CurrentSpectatedPlayer);
}

void SpectatorManager::ShowSelection(bool show)
{
    if (ShowSelectionMode == show)
        return;
    ShowSelectionMode = show;
    Kinomator->PlayAnimation(show ? KinomationPreset::Intro : KinomationPreset::Outro);
}

} // namespace Kwex::Valdor
