#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/domain/road/PlayerProgress.h"

namespace Kwex::Valdor {

class AbilityConfigManager;
class ButtonController;
class ILumoRoadService;
class Level;
class LumoPointsIndicatorController;
class LumoRoadItemView;
class TextController;

/// Shows a level's reward, and collects it.
class BaseLumoRoadItemController : public Component {
public:
    static void Describe(TypeBuilder<BaseLumoRoadItemController>& type);

    /// Takes the label over, and hangs it under the point that the bar has reached.
    void SetIndicatorPosition(LumoPointsIndicatorController& indicator);
    void TakeDown();

    /// Keys collect it while it shows this level.
    void LeadKeysTo(int level) const;

    ObjectRef<ButtonController> Button;
    ObjectRef<LumoRoadItemView> View;

protected:
    void Show(const Level& level, LevelState state, float progressValue, bool rewardAvailable, Ref<ILumoRoadService> service);
    virtual void OnRewardCollected();

    float ProgressValue = 0;
    ObjectRef<LumoPointsIndicatorController> Indicator;

private:
    Task<> LoadSkin(int skinNumber);
    Task<> CollectClick(int levelNumber);

    ObjectRef<TextController> RewardLabel;
    ObjectRef<TextController> AbilityCardAmount;
    ObjectRef<SceneObject> IndicatorParent;
    AssetRef<Valdor::AbilityConfigManager> AbilityConfigManager;

    Ref<ILumoRoadService> LumoRoadService;
    int ShownLevel = 0;
};

/// A cell of the list: one level after another.
class SlotItemController final : public BaseLumoRoadItemController {
public:
    static void Describe(TypeBuilder<SlotItemController>& type);

    /// The last level shows only its number: the loop item carries its bar and its reward.
    void Init(const Level& level, LevelState state, float progressValue, bool rewardAvailable, bool isLastElement,
        Ref<ILumoRoadService> service);

private:
    ObjectRef<TextController> LevelNumber;
};

/// The reward that returns each time the last level's bar is full.
class LoopItemController final : public BaseLumoRoadItemController {
public:
    static void Describe(TypeBuilder<LoopItemController>& type);

    void Init(const Level& level, LevelState state, float progressValue, bool rewardAvailable, Ref<ILumoRoadService> service);

private:
    void OnRewardCollected() override;
};

} // namespace Kwex::Valdor
