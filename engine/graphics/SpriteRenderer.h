#pragma once
#include "engine/graphics/Drawable.h"
#include "engine/graphics/Sprite.h"

namespace Orbis {

enum class SpriteDrawMode {
    Simple, // as large as the sprite is
    Sliced, // `Size` large; the border keeps its width, the rest stretches
    Tiled   // `Size` large; the border keeps its width, the rest repeats
};
void Describe(TypeBuilder<SpriteDrawMode>& type);

/// Shows a sprite in its object's x-y plane, with its pivot at the object's place.
class SpriteRenderer final : public Drawable {
public:
    static void Describe(TypeBuilder<SpriteRenderer>& type);

    void Collect(DrawList& list, Sorting sorting) override;

    AssetRef<Orbis::Sprite> Sprite;
    Orbis::Colour Colour;
    SpriteDrawMode DrawMode = SpriteDrawMode::Simple;
    Vector2 Size{1};

protected:
    std::string_view UsualMaterial() const override { return "shaders/Sprite.glsl"; }

private:
    /// All that the vertices depend on.
    struct Form {
        Ref<Orbis::Sprite> Sprite;
        Orbis::Colour Colour;
        SpriteDrawMode DrawMode = SpriteDrawMode::Simple;
        Vector2 Size{0};

        bool operator==(const Form&) const = default;
    };

    void Build();

    Form Built;
    DrawnLayer Layer;
};

} // namespace Orbis
