#pragma once
#include "game/match/clock/BaseTimeSynchronizable.h"
#include "game/session/components/TeamDefinition.h"

#include <optional>

namespace Orbis {
class Director;
}

namespace Kwex::Valdor {

class GameInfoController;
class GameModeConfig;
class MiniGameMedal;
class PartyUpdate;
class TimelineCinematicView;

/// Plays a round's intro and outro. The intro hurries for as long as it is behind the match clock.
class TimelineCinematicController final : public BaseTimeSynchronizable {
public:
    static void Describe(TypeBuilder<TimelineCinematicController>& type);

    /// A round without a server has neither medal criteria nor a party update.
    void Init(const GameModeConfig& gameModeConfig, const Ref<MiniGameMedal>& medalCriteria, const Ref<PartyUpdate>& partyUpdate,
        bool useMedals);

    /// They end with their timeline's last signal, or when the other one begins; cancelled with the scene.
    Task<> PlayIntro();
    Task<> PlayOutro();

    // For the timelines' signals.
    void TimelineEnding();
    void ForcePlayerCameraForward();
    void ShowOwnTeam();
    void ShowGameStartPopup();
    void ShowRoundStartPopup(const std::string& roundText);

    /// The seconds of the match clock that the intro takes up.
    float IntroDuration = 9;
    ObjectRef<TimelineCinematicView> View;
    /// Of a round between teams; the intro names it.
    TeamDefinition OwnTeam = TeamDefinition::Neutral;

private:
    void OnStep() override;
    Task<> Play(std::size_t director);

    std::vector<ObjectRef<Director>> Directors; // intro, outro
    ObjectRef<Valdor::GameInfoController> GameInfoController;

    ObjectRef<Director> CurrentDirector;
    std::optional<TaskSource<>> CinematicTcs;
    bool SyncIntro = false;
    bool CameraBehindPlayerAfterIntro = false;
};

} // namespace Kwex::Valdor
