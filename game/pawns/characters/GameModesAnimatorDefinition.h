#pragma once
#include "engine/assets/AssetRef.h"
#include "game/pawns/characters/AnimationMode.h"

namespace Orbis {
class AnimatorMachine;
class SceneObject;
} // namespace Orbis

namespace Kwex::Valdor {

struct AnimatorOverrides {
    static void Describe(TypeBuilder<AnimatorOverrides>& type);

    AssetRef<AnimatorMachine> GetFromGameMode(AnimationMode mode) const;

    AssetRef<AnimatorMachine> Ui;
    AssetRef<AnimatorMachine> Parkour;
    AssetRef<SceneObject> PropsUi; // a template with an AnimationFsmSync, for a model that brings props onto screens
};

/// An asset: the sets of animations that all models of one build share.
class GameModesAnimatorDefinition final : public Shared {
public:
    static void Describe(TypeBuilder<GameModesAnimatorDefinition>& type);

    Valdor::AnimatorOverrides AnimatorOverrides;
};

} // namespace Kwex::Valdor
