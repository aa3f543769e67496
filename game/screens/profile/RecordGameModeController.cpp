#include "game/screens/profile/RecordGameModeController.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "engine/objects/SceneObject.h"
#include "game/widgets/TextController.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

void RecordGameModeController::Describe(TypeBuilder<RecordGameModeController>& type)
{
    type.Name("Kwex.Valdor.Controller.RecordGameModeController");
    type.Base<Component>();
    type.Required("GameModeIcon", &RecordGameModeController::GameModeIcon);
    type.Required("TextGameModeName", &RecordGameModeController::TextGameModeName);
    type.Required("TextRecordType", &RecordGameModeController::TextRecordType);
    type.Required("TextRecordWeek", &RecordGameModeController::TextRecordWeek);
    type.Required("TextRecordAllTime", &RecordGameModeController::TextRecordAllTime);
    type.Required("SeenIconWeek", &RecordGameModeController::SeenIconWeek);
    type.Required("SeenIconAllTime", &RecordGameModeController::SeenIconAllTime);
}
LIST_TYPE(RecordGameModeController);

void RecordGameModeController::Init(const GameModeConfig& config)
{
    GameModeIcon->SetSprite(config.General.Icon.Get());
    TextGameModeName->SetTextKey(config.General.GameModeName);
    TextRecordType->SetTextKey(config.Performance.PerformanceText);
    UpdateRecords("-", "-", true, true);
}

void RecordGameModeController::UpdateRecords(
    const std::string& week, const std::string& allTime, bool hasSeenWeek, bool hasSeenAllTime)
{
    TextRecordAllTime->SetText(allTime);
    SeenIconAllTime->SetActive(!hasSeenAllTime);
    if (!week.empty())
        TextRecordWeek->SetText(week);
    SeenIconWeek->SetActive(!week.empty() && !hasSeenWeek);
}

} // namespace Kwex::Valdor
