#include "game/match/display/trivia/TriviaViewManager.h"

#include "engine/assets/Scenes.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/SpectatorManager.h"
#include "game/match/display/trivia/TriviaAreaTrigger.h"
#include "game/pawns/PawnController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void TriviaViewManager::Describe(TypeBuilder<TriviaViewManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.TriviaView.TriviaViewManager");
    type.Base<Component>();
}
LIST_TYPE(TriviaViewManager);

void TriviaViewManager::OnCreated()
{
    Areas = Scenes::Current().FindAll<TriviaAreaTrigger>();
}

void TriviaViewManager::OnEnabled()
{
    if (HasStarted) // before that, the registries may not have been created
        Listen();
}

void TriviaViewManager::OnStarted()
{
    HasStarted = true;
    Listen();
}

void TriviaViewManager::Listen()
{
    PawnManager& pawns = *GameWorldEssentials::Essentials->PawnManager;
    Subscriptions.push_back(GameCanvasEssentials::Essentials->SpectatorManager->OnSpectatedPlayerChanged.Subscribe(
        [this](const SpectatedPlayer& spectated) { SetCurrentPlayer(spectated.Id); }));
    Subscriptions.push_back(
        pawns.OnPawnCreated.Subscribe([this](const PawnController& pawn) { PlayerAreas.erase(pawn.PawnPlayer.ServerID); }));
    Subscriptions.push_back(pawns.OnPawnRemoved.Subscribe([this](std::uint32_t serverId) {
        if (const auto area = PlayerAreas.find(serverId); area != PlayerAreas.end())
            OnPlayerExitTriviaArea(serverId, area->second);
    }));
    for (const ObjectRef<TriviaAreaTrigger>& area : Areas) {
        if (!area)
            continue;
        Subscriptions.push_back(area->OnEnter.Subscribe(std::bind_front(&TriviaViewManager::OnPlayerEnterTriviaArea, this)));
        Subscriptions.push_back(area->OnExit.Subscribe(std::bind_front(&TriviaViewManager::OnPlayerExitTriviaArea, this)));
    }
}

void TriviaViewManager::Init(std::vector<ObjectRef<ITriviaView>> trivias)
{
    Trivias = std::move(trivias);
    ShowCurrentArea();
}

void TriviaViewManager::SetCurrentPlayer(std::uint32_t playerServerId)
{
    if (const auto former = PlayerAreas.find(CurrentPlayerServerId); former != PlayerAreas.end() && !Trivias.empty())
        ViewOf(former->second).Hide(playerServerId);
    CurrentPlayerServerId = playerServerId;
    OnCurrentPlayerChanged();
    ShowCurrentArea();
}

void TriviaViewManager::ShowCurrentArea()
{
    if (const auto present = PlayerAreas.find(CurrentPlayerServerId); present != PlayerAreas.end() && !Trivias.empty())
        ViewOf(present->second).Show(present->second, CurrentPlayerServerId);
}

void TriviaViewManager::OnPlayerEnterTriviaArea(std::uint32_t playerServerId, int area)
{
    PlayerAreas[playerServerId] = area;
    if (playerServerId == CurrentPlayerServerId)
        ShowCurrentArea();
}

void TriviaViewManager::OnPlayerExitTriviaArea(std::uint32_t playerServerId, int area)
{
    PlayerAreas.erase(playerServerId);
    if (playerServerId == CurrentPlayerServerId && !Trivias.empty())
        ViewOf(area).Hide(playerServerId);
}

ITriviaView& TriviaViewManager::ViewOf(int area) const
{
    if (area < 1 || area > int(Trivias.size()))
        throw ArgumentError(fmt::format("There is no view for area {}: the mode has given {}.", area, Trivias.size()));
    return *Trivias[std::size_t(area - 1)];
}

} // namespace Kwex::Valdor
