#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/match/Medal.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class GameModeConfig;
class PartyUpdate;
class TextController;

/// What a round is about, and its medals: on the loading screen and in the intro.
class GameInfoController final : public Component {
public:
    static void Describe(TypeBuilder<GameInfoController>& type);

    /// The medal criteria may be null; the party update is read only for the round label.
    void Init(const GameModeConfig& gameModeConfig, const Ref<MiniGameMedal>& medalCriteria, const Ref<PartyUpdate>& partyUpdate,
        bool useMedals, bool showRoundLabel);

private:
    void ShowRound(const PartyUpdate* partyUpdate);
    static void UpdateMedalDisplay(
        TextController& medalText, SceneObject& medalDisplay, MedalType medalType, const MiniGameMedal& medalCriteria);

    ObjectRef<DsLayoutChanger> GameType;
    ObjectRef<TextController> Description;
    ObjectRef<SceneObject> MedalGoldDisplay;
    ObjectRef<SceneObject> MedalSilverDisplay;
    ObjectRef<SceneObject> MedalBronzeDisplay;
    ObjectRef<TextController> MedalPlaceGold;
    ObjectRef<TextController> MedalPlaceSilver;
    ObjectRef<TextController> MedalPlaceBronze;
    ObjectRef<TextController> MedalLabel;
    ObjectRef<SceneObject> MedalContent;
    ObjectRef<TextController> RoundLabel;
    ObjectRef<SceneObject> RoundTag; // the label with its ground
};

} // namespace Kwex::Valdor
