#pragma once
#include "engine/base/Colour.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Figure;
} // namespace Orbis

namespace Kwex::Valdor {

/// Where a model takes the player's colour: it is the tint of its figure's fur.
class SkinColorSocket final : public Component {
public:
    static void Describe(TypeBuilder<SkinColorSocket>& type);

    void SetSkinColor(Colour colour);

private:
    ObjectRef<Figure> Renderer;
};

} // namespace Kwex::Valdor
