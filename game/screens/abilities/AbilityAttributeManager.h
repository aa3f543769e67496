#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <vector>

namespace Kwex::Valdor {

class Ability;
class AbilityAttributeController;

/// Lists an ability's attributes, a row for each. Rows that aren't needed are hidden, and used again.
class AbilityAttributeManager final : public Component {
public:
    static void Describe(TypeBuilder<AbilityAttributeManager>& type);

    /// Level 0 has the rows of level 1.
    void SetupCurrentLevel(const Ability& ability, int currentLevel);
    void SetupDifferenceLevels(const Ability& ability, int currentLevel, int nextLevel);

    /// Those that show.
    std::vector<ObjectRef<AbilityAttributeController>> GetPoolAttributes() const;

private:
    void Fill(const Ability& ability, int listedLevel, int currentLevel, int nextLevel);

    Template AttributeTemplate;
    ObjectRef<SceneObject> AttributeListRoot;
    std::vector<ObjectRef<AbilityAttributeController>> AttributePool;
};

} // namespace Kwex::Valdor
