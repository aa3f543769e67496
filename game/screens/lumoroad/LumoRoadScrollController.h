#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Task.h"
#include "engine/widgets/MainButton.h"
#include "engine/widgets/RecyclingList.h"
#include "game/Valdor.h"
#include "game/services/account/IAccountService.h"

namespace Kwex::Valdor {

class BaseLumoRoadItemController;
class ILumoRoadService;
class Level;
class LoopItemController;
class LumoPointsSideIndicator;
class LumoRoadView;
class OnboardingPointerView;

/// Fills the road's list with the levels, puts the loop item at its end, and points the way back to the player's level.
class LumoRoadScrollController final : public Component, public IListSource, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<LumoRoadScrollController>& type);

    void Init(Ref<ILumoRoadService> service);
    void TakeDown();

    /// Level n stands at the index n - 1, so these centre the item after it.
    void SnapToLevel(int level) { List->SnapToIndex(level); }
    void ScrollToLevel(int level) { List->ScrollToIndex(level); }

    int GetItemCount() const override { return int(Levels.size()); }
    void SetCell(SceneObject& cell, int index) override;
    void TakeDownCell(SceneObject& cell) override;

    /// Once a reward has been collected, the road goes on to the next.
    void OnPlayerUpdated(const Ref<IPlayerLocal>& player) override;

    // For the tutorial of the first reward.

    /// Of the lowest level whose reward waits. Absent without one, or while no cell shows it.
    ObjectRef<BaseLumoRoadItemController> FirstWaitingItem() const;

    /// The player can't scroll until the task has ended.
    Task<> HoldStillDuring(Task<> tutorial);

private:
    Routine InitializeAsync();
    void LeadKeysBackWithoutReward() const;
    void SetUpScrollPosition();
    void KeepInOrder(SceneObject& cell, int index) const;
    void CreateLoopItem();
    void AddIndicator(BaseLumoRoadItemController& item) const;
    void ScrollValueChanged(Vector2 position);
    void UpdateSideIndicator();
    void HideSideIndicator();

    ObjectRef<RecyclingList> List;
    ObjectRef<SceneObject> SideIndicadorParent;
    ObjectRef<LumoRoadView> View;
    ObjectRef<OnboardingPointerView> PipkoHand;
    ObjectRef<MainButton> WayBack;
    Template LoopItemTemplate;
    Template IndicatorTemplate;
    Template SideIndicatorTemplate;

    Ref<ILumoRoadService> LumoRoadService;
    std::vector<Ref<Level>> Levels;
    int NextReward = 0; // the lowest level whose reward waits, or 0
    ObjectRef<LoopItemController> LoopItem;
    ObjectRef<LumoPointsSideIndicator> SideIndicator;
};

} // namespace Kwex::Valdor
