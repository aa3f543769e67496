#pragma once
#include "engine/assets/AssetRef.h"
#include "game/audio/Sounds.h"
#include "game/domain/match/SessionType.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/modes/GameModeKinds.h"

namespace Orbis {
class SceneObject;
class Sprite;
} // namespace Orbis

namespace Kwex::Valdor {

class PawnGameplayConfig;

struct GeneralInfo {
    static void Describe(TypeBuilder<GeneralInfo>& type);

    bool IsTeamGame = false;
    TextKey GameModeName{};
    AssetRef<Sprite> Icon;
    TextKey GameModeTextGoal{};
};

struct TutorialInfo {
    static void Describe(TypeBuilder<TutorialInfo>& type);

    AssetRef<Sprite> Image;
    TextKey GameModeDescription{};
};

struct PerformanceInfo {
    static void Describe(TypeBuilder<PerformanceInfo>& type);

    /// With the labels that such a round usually has.
    static PerformanceInfo For(Valdor::PerformanceType performanceType, GameType gameType);

    Valdor::PerformanceType PerformanceType{};
    TextKey PerformanceText{};
    TextKey BestPerformanceText{};
};

/// How one mode is played and presented: the asset content/modes/NAME.json. Nothing writes it while the game runs.
class GameModeConfig : public Shared {
public:
    static void Describe(TypeBuilder<GameModeConfig>& type);

    /// For whoever makes one in code. Name, icon and goal are emptied.
    void Setup(SessionType sessionType, GameInputType inputType, Valdor::GameCameraType cameraType, bool isTeamGame,
        Valdor::GameType gameType, PerformanceType performanceType);

    SessionType GameModeType{};
    GameInputType InputType{};
    Valdor::GameCameraType GameCameraType{};
    bool CameraBehindPlayer = false; ///< after the intro
    GeneralInfo General;
    TutorialInfo Tutorial;
    Valdor::GameType GameType{};
    PerformanceInfo Performance;
    Music BackgroundMusic{};
    AssetRef<SceneObject> EnvironmentReference; ///< scenery only: what plays lies in the scene
    Valdor::CountdownTimerLayoutType CountdownTimerLayoutType{};

    // Of the labels that follow things in the world.
    bool FadeWidgetsByDistance = true;
    bool ShowWidgetsOnScreen = true;
    bool ShowWidgetsOffScreen = true;

    bool Onboarding = false;
    AssetRef<Sprite> RouletteImage;
    float YPawnKill = 0; ///< below this height a pawn has fallen off the map
    AssetRef<PawnGameplayConfig> LocalPlayerGameplayConfig;
    AssetRef<PawnGameplayConfig> BotGameplayConfig;
};

/// The settings of a round that is played alone and without a server. Each such round derives its own.
class GameModeSinglePlayerConfig : public GameModeConfig {
public:
    static void Describe(TypeBuilder<GameModeSinglePlayerConfig>& type);
};

} // namespace Kwex::Valdor
