#include "game/screens/profile/RecordsController.h"

#include "engine/base/Checked.h"
#include "engine/objects/SceneObject.h"
#include "framework/logging/Log.h"
#include "game/domain/player/GameRecords.h"
#include "game/screens/profile/RecordGameModeController.h"
#include "game/widgets/TimeFormatter.h"
#include "game/widgets/modes/GameModesConfigManager.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void RecordsController::Describe(TypeBuilder<RecordsController>& type)
{
    type.Name("Kwex.Valdor.Controller.RecordsController");
    type.Base<Component>();
    type.Required("RecordTemplate", &RecordsController::RecordTemplate);
    type.Required("DividerTemplate", &RecordsController::DividerTemplate);
    type.Required("RecordsParent", &RecordsController::RecordsParent);
    type.Required("GameModesConfigManager", &RecordsController::GameModesConfigManager);
}
LIST_TYPE(RecordsController);

void RecordsController::Init(const GameRecords& records)
{
    CreateAllRecords();
    UpdateAllRecords(records);
}

void RecordsController::UpdateAllRecords(const GameRecords& records)
{
    int leftOut = 0;
    for (const ScoreSessionRecord& record : records.ScoreRecords) {
        const RecordScore& week = record.BestWeeklyScore;
        if (RecordGameModeController* const row = FindRow(record.SessionType))
            row->UpdateRecords(week.Score == RecordScore::None ? "" : std::to_string(week.Score),
                std::to_string(record.BestScore.Score), week.HasSeen, record.BestScore.HasSeen);
        else
            leftOut++;
    }
    for (const TimeSessionRecord& record : records.TimeRecords) {
        const RecordTime& week = record.BestWeeklyTime;
        if (RecordGameModeController* const row = FindRow(record.SessionType))
            row->UpdateRecords(week.Time == RecordTime::None ? "" : TimeFormatter::FormatTime(week.Time, true),
                TimeFormatter::FormatTime(record.BestTime.Time, true), week.HasSeen, record.BestTime.HasSeen);
        else
            leftOut++;
    }
    if (leftOut > 0)
        Log::I(this, fmt::format("{} records are of games that this build doesn't know.", leftOut));
}

RecordGameModeController* RecordsController::FindRow(SessionType game) const
{
    const auto* const row = FindValue(RecordControllers, game);
    return row ? &**row : nullptr;
}

void RecordsController::CreateAllRecords()
{
    for (const auto& value : TypeOf<SessionType>().Names) {
        const auto game = static_cast<SessionType>(value.Value);
        if (game == SessionType::Unknown)
            continue;
        if (!RecordControllers.empty())
            Instantiate(DividerTemplate, RecordsParent.Get());
        RecordControllers[game] = Instantiate(RecordTemplate, RecordsParent.Get()).Find<RecordGameModeController>();
        RecordControllers[game]->Init(*GameModesConfigManager->GetGameModeConfig(game));
    }
}

} // namespace Kwex::Valdor
