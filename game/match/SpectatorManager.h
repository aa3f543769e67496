#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

#include <vector>

namespace Kwex::Tamber {
class DsLayoutChanger;
class Kinomator;
} // namespace Kwex::Tamber

namespace Orbis {
class Label;
}

namespace Kwex::Valdor {

class ButtonController;
class PawnController;

struct SpectatedPlayer {
    std::uint32_t Id = 0; ///< the server's
    std::string PlayerName;
    ObjectRef<Valdor::PawnController> PawnController;
};

/// Lets a player whose round is over watch the others, one at a time. There is no way back from that.
class SpectatorManager final : public Component {
public:
    static void Describe(TypeBuilder<SpectatorManager>& type);

    void Init();

    /// Only one who has not qualified is offered the way out of the match.
    void ShowSpectatorMode(bool isQualified);

    /// That player only watches from now on, and so can't be watched.
    void UpdateSpectatorPlayersList(std::uint32_t serverId);

    /// Leaves the match for whoever is offered that, and does nothing for all others.
    void OnBackClick() const;

    void ChangeToNextPlayer() { Step(1); }
    void ChangeToPreviousPlayer() { Step(-1); }
    bool IsPawnSpectating(std::uint32_t id) const { return Spectating && CurrentSpectatedPlayer.Id == id; }
    std::vector<SpectatedPlayer> GetObservablePlayers() const;

    /// Before the first comes the last, and after the last the first.
    static int GetPlayerIndex(int index, int playersCount);

    bool Spectating = false;
    SpectatedPlayer CurrentSpectatedPlayer;
    Event<> OnSpectatorModeStarted;
    Event<const SpectatedPlayer&> OnSpectatedPlayerChanged;

private:
    void UpdateSelection();
    void Step(int step);
    void ShowSelection(bool show);

    ObjectRef<ButtonController> ButtonNextPlayer;
    ObjectRef<ButtonController> ButtonPreviousPlayer;
    ObjectRef<Label> TextPlayerName;
    ObjectRef<DsLayoutChanger> ModeLayoutChanger;
    ObjectRef<Tamber::Kinomator> Kinomator;
    ObjectRef<ButtonController> ExitPartyButton;

    std::vector<std::uint32_t> SpectatorIDs;
    bool ShowSelectionMode = false;
};

} // namespace Kwex::Valdor
