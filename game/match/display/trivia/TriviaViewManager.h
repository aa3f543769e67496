#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/match/display/trivia/ITriviaView.h"

#include <map>

namespace Kwex::Valdor {

class TriviaAreaTrigger;

/// Knows which area each pawn is in, and shows the view of that area for the player whom the screen follows.
class TriviaViewManager final : public Component {
public:
    static void Describe(TypeBuilder<TriviaViewManager>& type);

    /// The view of area n is entry n - 1. Players may be there before the questions.
    void Init(std::vector<ObjectRef<ITriviaView>> trivias);
    void SetCurrentPlayer(std::uint32_t playerServerId);
    std::uint32_t CurrentPlayer() const { return CurrentPlayerServerId; }
    void ForceShow(std::uint32_t playerId, int area) { OnPlayerEnterTriviaArea(playerId, area); }

    void OnPlayerEnterTriviaArea(std::uint32_t playerServerId, int area);
    void OnPlayerExitTriviaArea(std::uint32_t playerServerId, int area);

    /// Before the new one's question shows. A verdict may outlast the area, but not the player whose it is.
    Event<> OnCurrentPlayerChanged;

private:
    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;
    void OnDisabled() override { Subscriptions.clear(); }
    void Listen();
    void ShowCurrentArea();
    ITriviaView& ViewOf(int area) const;

    std::uint32_t CurrentPlayerServerId = 0;
    std::vector<ObjectRef<ITriviaView>> Trivias;
    std::map<std::uint32_t, int> PlayerAreas; // only those who are in one
    std::vector<ObjectRef<TriviaAreaTrigger>> Areas;
    std::vector<Subscription> Subscriptions;
    bool HasStarted = false;
};

} // namespace Kwex::Valdor
