/*
 * Describes a game mode as data: its rules, camera, texts, music and the settings of its pawns.
 * The smaller info types are parts of GameModeConfig, which holds them as members. Setup fills in
 * the basic part from code and has PerformanceInfo::For pick the labels that suit the game type.
 * The single player config adds no fields of its own here.
 */
#include "game/widgets/modes/GameModeConfig.h"

#include "engine/graphics/Sprite.h"
#include "engine/objects/SceneObject.h"
#include "game/widgets/modes/PawnGameplayConfig.h"

namespace Kwex::Valdor {

void GeneralInfo::Describe(TypeBuilder<GeneralInfo>& type)
{
    type.Name("Kwex.Valdor.GeneralInfo");
    type.Member("IsTeamGame", &GeneralInfo::IsTeamGame);
    type.Member("GameModeName", &GeneralInfo::GameModeName);
    type.Member("Icon", &GeneralInfo::Icon);
    type.Member("GameModeTextGoal", &GeneralInfo::GameModeTextGoal);
}

void TutorialInfo::Describe(TypeBuilder<TutorialInfo>& type)
{
    type.Name("Kwex.Valdor.TutorialInfo");
    type.Member("Image", &TutorialInfo::Image);
    type.Member("GameModeDescription", &TutorialInfo::GameModeDescription);
}

void PerformanceInfo::Describe(TypeBuilder<PerformanceInfo>& type)
{
    type.Name("Kwex.Valdor.PerformanceInfo");
    type.Member("PerformanceType", &PerformanceInfo::PerformanceType);
    type.Member("PerformanceText", &PerformanceInfo::PerformanceText);
    type.Member("BestPerformanceText", &PerformanceInfo::BestPerformanceText);
}

// The parameter's type needs Valdor:: because the member PerformanceType hides the enum of that
// name inside this class. In the body, a name before :: is looked up among types and namespaces
// only, so PerformanceType::Points works without it.
PerformanceInfo PerformanceInfo::For(Valdor::PerformanceType performanceType, GameType gameType)
{
    // Points get the same labels in any type of game.
    if (performanceType == PerformanceType::Points)
        return {performanceType, TextKey::performance_stat_score, TextKey::records_list_type_score};
    if (performanceType == PerformanceType::Time) {
        if (gameType == GameType::Run || gameType == GameType::ScoreNPoints)
            return {performanceType, TextKey::performance_stat_time, TextKey::records_list_type_time};
        if (gameType == GameType::Survival)
            return {performanceType, TextKey::performance_stat_duration, TextKey::records_list_type_duration};
    }
    return {performanceType, TextKey::app_name, TextKey::app_name}; // stands in where no label applies
}

void GameModeConfig::Describe(TypeBuilder<GameModeConfig>& type)
{
    type.Name("Kwex.Valdor.GameModeConfig");
    type.Required("GameModeType", &GameModeConfig::GameModeType);
    type.Member("InputType", &GameModeConfig::InputType);
    type.Member("GameCameraType", &GameModeConfig::GameCameraType);
    type.Member("CameraBehindPlayer", &GameModeConfig::CameraBehindPlayer);
    type.Member("General", &GameModeConfig::General);
    type.Member("Tutorial", &GameModeConfig::Tutorial);
    type.Member("GameType", &GameModeConfig::GameType);
    type.Member("Performance", &GameModeConfig::Performance);
    type.Member("BackgroundMusic", &GameModeConfig::BackgroundMusic);
    type.Member("EnvironmentReference", &GameModeConfig::EnvironmentReference);
    type.Member("CountdownTimerLayoutType", &GameModeConfig::CountdownTimerLayoutType);
    type.Member("FadeWidgetsByDistance", &GameModeConfig::FadeWidgetsByDistance);
    type.Member("ShowWidgetsOnScreen", &GameModeConfig::ShowWidgetsOnScreen);
    type.Member("ShowWidgetsOffScreen", &GameModeConfig::ShowWidgetsOffScreen);
    type.Member("Onboarding", &GameModeConfig::Onboarding);
    type.Member("RouletteImage", &GameModeConfig::RouletteImage);
    type.Member("YPawnKill", &GameModeConfig::YPawnKill);
    type.Member("LocalPlayerGameplayConfig", &GameModeConfig::LocalPlayerGameplayConfig);
    type.Member("BotGameplayConfig", &GameModeConfig::BotGameplayConfig);
}
LIST_TYPE(GameModeConfig);

void GameModeConfig::Setup(SessionType sessionType, GameInputType inputType, Valdor::GameCameraType cameraType, bool isTeamGame,
    Valdor::GameType gameType, PerformanceType performanceType)
{
    GameModeType = sessionType;
    InputType = inputType;
    GameCameraType = cameraType;
    // Clears the name, icon and goal text left from an earlier setup, so those have to be set
    // after this call. Tutorial, music, environment and the pawn configs are not touched.
    General = {};
    General.IsTeamGame = isTeamGame;
    GameType = gameType;
    // The labels are worked out once, from the arguments. Changing GameType on its own later
    // leaves them as they were.
    Performance = PerformanceInfo::For(performanceType, gameType);
}

void GameModeSinglePlayerConfig::Describe(TypeBuilder<GameModeSinglePlayerConfig>& type)
{
    type.Name("Kwex.Valdor.GameModeSinglePlayerConfig");
    type.Base<GameModeConfig>();
}
LIST_TYPE(GameModeSinglePlayerConfig);

} // namespace Kwex::Valdor
