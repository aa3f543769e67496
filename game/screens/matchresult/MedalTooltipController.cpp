/*
 * Fills one tooltip from a round and plays it in and out over an overlay that takes the closing
 * click. Show starts by clearing the record texts and then fills in as much as the round allows:
 * just a layout for a round not reached, the game's name for an eliminated one, criteria and
 * record for the rest. Hide plays the way out and switches the overlay off at its end.
 */
#include "game/screens/matchresult/MedalTooltipController.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/screens/matchresult/MedalResultController.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TimeFormatter.h"
#include "game/widgets/modes/GameModeConfig.h"
#include "game/widgets/modes/GameModesConfigManager.h"

namespace Kwex::Valdor {

void MedalTooltipController::Describe(TypeBuilder<MedalTooltipController>& type)
{
    type.Name("Kwex.Valdor.Controller.MedalTooltipController");
    type.Base<Component>();
    type.Required("GameModesConfigManager", &MedalTooltipController::GameModesConfigManager);
    type.Required("Overlay", &MedalTooltipController::Overlay);
    type.Required("Tooltip", &MedalTooltipController::Tooltip);
    type.Required("TooltipGameMode", &MedalTooltipController::TooltipGameMode);
    type.Required("TooltipMedalCriteria", &MedalTooltipController::TooltipMedalCriteria);
    type.Required("TextRecord", &MedalTooltipController::TextRecord);
    type.Required("TextRecordValue", &MedalTooltipController::TextRecordValue);
    type.Required("LayoutChanger", &MedalTooltipController::LayoutChanger);
    type.Required("Kinomator", &MedalTooltipController::Kinomator);
}
LIST_TYPE(MedalTooltipController);

void MedalTooltipController::OnCreated()
{
    // Closed from the start; the overlay is active from a Show until the following Hide has played
    // out.
    Overlay->SetActive(false);
    Overlay->SetClick([this] { Hide(); });
}

void MedalTooltipController::Show(const Ref<EndRoundResult>& round, Vector3 position)
{
    // Hidden before anything else, because the tooltip is reused: the early returns below would
    // otherwise leave the previous medal's record standing.
    TextRecord->Owner().SetActive(false);
    TextRecordValue->Owner().SetActive(false);
    Overlay->SetActive(true);
    Tooltip->SetPosition(position);
    // Uses the medal's own look, so this changer needs layouts under the same names as the tile's.
    LayoutChanger->ChangeTo(MedalResultController::LookOf(round));
    Kinomator->PlayAnimation(KinomationPreset::Intro);
    if (!round)
        return;

    // Past this point the round exists; the game's name is also told for an elimination.
    TooltipGameMode->SetTextKey(GameModesConfigManager->GetGameModeConfig(round->SessionType)->General.GameModeName);
    if (round->RoundResult == RoundResultType::Eliminated)
        return;
    // An empty text replaces the label of the medal shown before when this round has no reward.
    TooltipMedalCriteria->SetText(round->MedalReward ? round->MedalReward->Label : "");
    // One record at most is shown. A score goes first; the time is looked at when there is no
    // score, and with neither both texts stay hidden.
    if (const auto& score = round->RecordScore)
        ShowRecord(score->RecordType, std::to_string(score->Score), TextKey::performance_stat_score);
    else if (const auto& time = round->RecordTime)
        ShowRecord(
            time->RecordType, TimeFormatter::FormatTime(time->Time, /*useMilliseconds=*/true), TextKey::performance_stat_time);
}

// A record of the week or of all time replaces the caption, otherwise the plain one stands. A
// score of 1200 with NoRecord reads as the score caption and "1200". Other record types throw
// before the texts are switched on, so no half-filled record appears.
void MedalTooltipController::ShowRecord(RecordType recordType, const std::string& value, TextKey plainCaption)
{
    if (recordType == RecordType::Weekly)
        TextRecord->SetTextKey(TextKey::records_broke_week_tag);
    else if (recordType == RecordType::AllTime)
        TextRecord->SetTextKey(TextKey::records_broke_alltime_tag);
    else if (recordType == RecordType::NoRecord)
        TextRecord->SetTextKey(plainCaption);
    else
        throw ArgumentError("The recordType of a round is out of range.");
    TextRecordValue->SetText(value);
    TextRecord->Owner().SetActive(true);
    TextRecordValue->Owner().SetActive(true);
}

void MedalTooltipController::Hide()
{
    // The overlay stays active during the outro. Show may play Intro in that time, and the preset
    // is therefore compared when the callback comes, not when Hide is called.
    Kinomator->PlayAnimation(KinomationPreset::Outro, *this, [this] {
        if (Kinomator->PlayingKinomationPreset == KinomationPreset::Outro) // not opened again meanwhile
            Overlay->SetActive(false);
    });
}

} // namespace Kwex::Valdor
