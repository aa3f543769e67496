/*
 * Carries an ability and its levels before and after a change to the upgrade overlay, fixed once
 * built since its fields are const.
 */
#pragma once
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"
#include "game/domain/abilities/Ability.h"

namespace Kwex::Valdor {

class AbilityUpgradeScene;

struct AbilityUpgradeSceneData final : IOverlaySceneData<AbilityUpgradeScene> {
    // A previous level of 0 makes it a purchase: 0 to 1 sets IsPurchase, while 3 to 4 leaves it
    // false.
    AbilityUpgradeSceneData(Ref<Valdor::Ability> ability, int previousLevel, int currentLevel)
        : Ability(std::move(ability)), PreviousLevel(previousLevel), CurrentLevel(currentLevel), IsPurchase(previousLevel == 0)
    {
    }
    std::string SceneName() const override { return "AbilityUpgrade"; }

    const Ref<Valdor::Ability> Ability;
    const int PreviousLevel;
    const int CurrentLevel;
    const bool IsPurchase; // it was just unlocked
};

} // namespace Kwex::Valdor
