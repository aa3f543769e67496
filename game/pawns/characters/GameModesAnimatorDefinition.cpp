#include "game/pawns/characters/GameModesAnimatorDefinition.h"

#include "engine/animation/AnimatorMachine.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void AnimatorOverrides::Describe(TypeBuilder<AnimatorOverrides>& type)
{
    type.Name("Kwex.Valdor.Controller.AnimatorOverrides");
    type.Member("Ui", &AnimatorOverrides::Ui);
    type.Member("Parkour", &AnimatorOverrides::Parkour);
    type.Member("PropsUi", &AnimatorOverrides::PropsUi);
}

AssetRef<AnimatorMachine> AnimatorOverrides::GetFromGameMode(AnimationMode mode) const
{
    switch (mode) {
    case AnimationMode::Ui:
        return Ui;
    case AnimationMode::Gameplay:
        return Parkour;
    }
    return nullptr;
}

void GameModesAnimatorDefinition::Describe(TypeBuilder<GameModesAnimatorDefinition>& type)
{
    type.Name("Kwex.Valdor.Controller.GameModesAnimatorDefinition");
    type.Required("AnimatorOverrides", &GameModesAnimatorDefinition::AnimatorOverrides);
}
LIST_TYPE(GameModesAnimatorDefinition);

} // namespace Kwex::Valdor
