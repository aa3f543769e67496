/*
 * Keeps a pool of attribute rows and fills it from the modifiers of one level. Both setup methods
 * go through Fill, which adds the rows that are lacking, initialises as many as there are
 * modifiers and hides the rest. The pool never shrinks, so a row must be fully set again by its
 * Init.
 */
#include "game/screens/abilities/AbilityAttributeManager.h"

#include "engine/objects/SceneObject.h"
#include "game/domain/abilities/Ability.h"
#include "game/screens/abilities/AbilityAttributeController.h"

#include <algorithm>

namespace Kwex::Valdor {

void AbilityAttributeManager::Describe(TypeBuilder<AbilityAttributeManager>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Ability.AbilityAttributeManager");
    type.Base<Component>();
    type.Required("AttributeTemplate", &AbilityAttributeManager::AttributeTemplate);
    type.Required("AttributeListRoot", &AbilityAttributeManager::AttributeListRoot);
}
LIST_TYPE(AbilityAttributeManager);

void AbilityAttributeManager::SetupCurrentLevel(const Ability& ability, int currentLevel)
{
    // At level 0 the list comes from level 1, but the rows are still given 0 as the current level.
    Fill(ability, std::max(currentLevel, 1), currentLevel, AbilityAttributeController::NoNextLevel);
}

void AbilityAttributeManager::SetupDifferenceLevels(const Ability& ability, int currentLevel, int nextLevel)
{
    Fill(ability, nextLevel, currentLevel, nextLevel);
}

void AbilityAttributeManager::Fill(const Ability& ability, int listedLevel, int currentLevel, int nextLevel)
{
    const std::vector<Modifier> modifiers = ability.GetModifiersByLevel(listedLevel);
    while (AttributePool.size() < modifiers.size())
        AttributePool.push_back(Instantiate(AttributeTemplate, AttributeListRoot.Get()).Find<AbilityAttributeController>());

    for (std::size_t row = 0; row < AttributePool.size(); row++) {
        // With five rows pooled and three modifiers, rows 0 to 2 are shown and rows 3 and 4 are
        // hidden.
        AttributePool[row]->Owner().SetActive(row < modifiers.size());
        if (row < modifiers.size())
            AttributePool[row]->Init(ability.AbilityName, modifiers[row].Type, currentLevel, nextLevel);
    }
}

std::vector<ObjectRef<AbilityAttributeController>> AbilityAttributeManager::GetPoolAttributes() const
{
    std::vector shown = AttributePool;
    // Works on a copy, so the hidden rows stay in the pool; the order of the list is kept.
    std::erase_if(shown, [](const auto& row) { return !row->Owner().IsActiveSelf(); });
    return shown;
}

} // namespace Kwex::Valdor
