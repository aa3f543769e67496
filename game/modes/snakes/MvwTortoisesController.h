#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class MvwTortoiseController;

/// Puts the turn's tortoises on their tiles, and takes them away. Times are as MvwSnakesController has them.
class MvwTortoisesController final : public Component {
public:
    static void Describe(TypeBuilder<MvwTortoisesController>& type);

    void Show(float progress, float duration, const std::vector<int>& tiles);
    void Hide(float progress, float duration);

    /// For the content checker.
    void Validate() const;

    /// Its children are the tiles, in the order of their numbers. A tile's only child is its tortoise.
    ObjectRef<SceneObject> TortoisesHolderTransform;

private:
    std::string TortoiseUid;
    std::vector<ObjectRef<MvwTortoiseController>> Tortoises;
};

} // namespace Kwex::Valdor
