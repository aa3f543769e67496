#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class TextController;

/// A square of the board, with the number of coins that it will hold floating above it.
class SupTile final : public Component {
public:
    static void Describe(TypeBuilder<SupTile>& type);

    void ToggleNumber(bool active);

    ObjectRef<SceneObject> CoinsParent;
    ObjectRef<TextController> Label;

private:
    ObjectRef<KinomatorBase> Kinomator;
};

} // namespace Kwex::Valdor
