#include "tools/content/SurvivalRules.h"

#include "game/modes/memorydoors/MmdManagers.h"
#include "game/modes/platforms/SwsPlatformManager.h"
#include "game/modes/snakes/MvwManagers.h"
#include "tools/content/ContentChecker.h"

namespace Kwex::Valdor {

template <class Manager>
static void ValidateManagerOn(SceneObject& object)
{
    if (const ObjectRef<Manager> manager = object.Find<Manager>())
        manager->Validate();
}

void AddSurvivalRules(ContentChecker& checker)
{
    checker.FinishedObjectRules.emplace_back(ValidateManagerOn<MvwMultiplayerGameManager>);
    checker.FinishedObjectRules.emplace_back(ValidateManagerOn<SwsPlatformManager>);
    checker.FinishedObjectRules.emplace_back(ValidateManagerOn<MmdMultiplayerGameManager>);
}

} // namespace Kwex::Valdor
