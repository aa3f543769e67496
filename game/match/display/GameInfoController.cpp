/*
 * Fills a panel with a mode's description, its solo or party layout, the round number and the
 * medal goals. Init does it all in one pass: first the round tag, then the texts, then the medals,
 * which are skipped as a whole if they aren't wanted or there are no criteria. Each of the three
 * medals is then shown or hidden by itself.
 */
#include "game/match/display/GameInfoController.h"

#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/widgets/TextController.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

void GameInfoController::Describe(TypeBuilder<GameInfoController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.GameInfoController");
    type.Base<Component>();
    type.Required("GameType", &GameInfoController::GameType);
    type.Required("Description", &GameInfoController::Description);
    type.Required("MedalGoldDisplay", &GameInfoController::MedalGoldDisplay);
    type.Required("MedalSilverDisplay", &GameInfoController::MedalSilverDisplay);
    type.Required("MedalBronzeDisplay", &GameInfoController::MedalBronzeDisplay);
    type.Required("MedalPlaceGold", &GameInfoController::MedalPlaceGold);
    type.Required("MedalPlaceSilver", &GameInfoController::MedalPlaceSilver);
    type.Required("MedalPlaceBronze", &GameInfoController::MedalPlaceBronze);
    type.Required("MedalLabel", &GameInfoController::MedalLabel);
    type.Required("MedalContent", &GameInfoController::MedalContent);
    type.Required("RoundLabel", &GameInfoController::RoundLabel);
    type.Required("RoundTag", &GameInfoController::RoundTag);
}
LIST_TYPE(GameInfoController);

void GameInfoController::Init(const GameModeConfig& gameModeConfig, const Ref<MiniGameMedal>& medalCriteria,
    const Ref<PartyUpdate>& partyUpdate, bool useMedals, bool showRoundLabel)
{
    // Without the label a null goes in, which ShowRound takes as no rounds, so the party update
    // isn't touched.
    ShowRound(showRoundLabel ? partyUpdate.Get() : nullptr);
    GameType->ChangeTo(gameModeConfig.General.IsTeamGame ? "Party" : "Solo");
    Description->SetTextKey(gameModeConfig.Tutorial.GameModeDescription);

    // Both are needed: the flag alone doesn't help if the criteria are null, and they are
    // dereferenced below.
    const bool hasMedals = useMedals && medalCriteria;
    MedalLabel->Owner().SetActive(hasMedals);
    MedalContent->SetActive(hasMedals);
    if (!hasMedals)
        return;
    UpdateMedalDisplay(*MedalPlaceGold, *MedalGoldDisplay, MedalType::Gold, *medalCriteria);
    UpdateMedalDisplay(*MedalPlaceSilver, *MedalSilverDisplay, MedalType::Silver, *medalCriteria);
    UpdateMedalDisplay(*MedalPlaceBronze, *MedalBronzeDisplay, MedalType::Bronze, *medalCriteria);
}

void GameInfoController::ShowRound(const PartyUpdate* partyUpdate)
{
    // Zero stands for no party update, and hides the tag just as a single round does.
    const int rounds = partyUpdate ? int(partyUpdate->MatchModeConfig->Rounds.size()) : 0;
    RoundTag->SetActive(rounds > 1);
    // From here on partyUpdate can't be null, since a null gives 0 rounds.
    if (rounds <= 1)
        return;
    // Used as a round number that counts from 1. Of 3 rounds, session 3 gets the text for the
    // final, while session 2 puts a 2 into the label.
    const int round = partyUpdate->ConnectionInfo->SessionId;
    if (round == rounds)
        RoundLabel->SetTextKey(TextKey::round_name_final);
    else
        RoundLabel->SetVariables(round);
}

void GameInfoController::UpdateMedalDisplay(
    TextController& medalText, SceneObject& medalDisplay, MedalType medalType, const MiniGameMedal& medalCriteria)
{
    // A medal without a goal loses its whole display and not just its text, so no empty place is
    // left.
    if (medalCriteria.HasMedal(medalType))
        medalText.SetText(medalCriteria.GetMedalLabel(medalType));
    else
        medalDisplay.SetActive(false);
}

} // namespace Kwex::Valdor
