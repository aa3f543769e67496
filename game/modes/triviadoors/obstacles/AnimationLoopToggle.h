#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Shows one of its groups of objects at a time. Each client draws for itself, so all groups must be equally easy.
class AnimationLoopToggle final : public Component {
public:
    struct GoComposition {
        static void Describe(TypeBuilder<GoComposition>& type);

        std::vector<ObjectRef<SceneObject>> Objects;
    };

    static void Describe(TypeBuilder<AnimationLoopToggle>& type);

    void OnLoopStart();

private:
    void OnStarted() override { OnLoopStart(); }

    std::vector<GoComposition> Groups;
};

/// A volume, out of sight, in which a toggle draws anew. The toggle needs a collider on its own object.
class RandomizeTrigger final : public Component {
public:
    static void Describe(TypeBuilder<RandomizeTrigger>& type);

private:
    void OnTriggerEnter(const Touch& touch) override;
};

} // namespace Kwex::Valdor
