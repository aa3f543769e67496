#include "game/match/scene/BaseGameScene.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "framework/application/Lookups.h"
#include "game/audio/AudioManager.h"
#include "game/match/CanvasManager.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/display/ClassificationWindowController.h"
#include "game/match/display/GameModeGoalController.h"
#include "game/match/display/TurnWindowController.h"
#include "game/match/display/followers/UiInfoDisplayManager.h"
#include "game/match/input/InputManager.h"
#include "game/match/scene/EnvironmentLoader.h"
#include "game/services/settings/ISettingsService.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"
#include "game/widgets/modes/GameModeConfig.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void BaseGameScene::Describe(TypeBuilder<BaseGameScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.BaseGameScene");
    type.Base<BaseValdorScene>();
}

void BaseGameScene::Publish(Ref<GameModeConfig> config) const
{
    Canvas& canvas = GetCanvas();
    const ObjectRef<CanvasGroup> group = canvas.Owner().Find<CanvasGroup>();
    if (!group)
        throw InvalidOperationError(fmt::format("Adicione o componente CanvasGroup ao objeto {}", canvas.OwnerName()));

    GameWorldEssentials::Essentials->CurrentGameModeConfig = std::move(config);
    GameCanvasEssentials::Essentials->RootCanvas = canvas;
    GameCanvasEssentials::Essentials->CanvasManager->BaseCanvasGroup = group;
}

void BaseGameScene::InitCameraAndInput(const GameModeConfig& config, const std::vector<Ref<PlayerAbilitySlot>>& slots)
{
    const GameWorldEssentials& world = *GameWorldEssentials::Essentials;
    const bool isLeftHanded = Tamber::GetService<ISettingsService>()->Settings()->LeftHandedLayout;
    world.CameraManager->Init();
    world.InputManager->Init(config.InputType, config.GameCameraType, isLeftHanded, slots);
}

void BaseGameScene::InitWidgets(const GameModeConfig& config)
{
    const GameCanvasEssentials& display = *GameCanvasEssentials::Essentials;
    display.GameModeGoalController->Init(config);
    display.TurnWindowController->Init(config);
    display.ClassificationController->Init(config);

    UiInfoDisplayManager& followers = *display.UiInfoDisplayManager;
    followers.RenderOnScreen = config.ShowWidgetsOnScreen;
    followers.RenderOutOfScreen = config.ShowWidgetsOffScreen;
    followers.FadeWithDistance = config.FadeWidgetsByDistance;
}

Task<ObjectRef<SceneObject>> BaseGameScene::LoadEnvironment(const GameModeConfig& config)
{
    return GameWorldEssentials::Essentials->EnvironmentLoader->Init(
        Tamber::GetService<ICharacterAssetsLoadingService>()->AddressablesManager(), config.EnvironmentReference);
}

void BaseGameScene::PlayMusic(const GameModeConfig& config)
{
    constexpr float FadeSeconds = 1;
    AudioManager::Instance()->PlayMusic(config.BackgroundMusic, true, FadeSeconds);
}

void BaseGameScene::SetupCanvas() const
{
    constexpr float PlaneDistance = 0.4f;
    GetCanvas().SetPlaneDistance(PlaneDistance);
    GetCanvas().SetSortingLayer(SortingLayer::UI);
}

} // namespace Kwex::Valdor
