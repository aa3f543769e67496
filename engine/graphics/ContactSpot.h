#pragma once
#include "engine/graphics/Drawable.h"

namespace Orbis {

/// The soft dark spot that makes a thing stand on the ground. It grows with its object's scale, but doesn't turn with it.
class ContactSpot final : public Drawable {
public:
    static void Describe(TypeBuilder<ContactSpot>& type);

    void Collect(DrawList& list, Sorting sorting) override;

    float Radius = 0.75f; // keep it within the ground's edge, or the spot hangs in the air
    float Drop = 0;       // metres from the object down to the ground
    Colour Tint = Colour::FromHex(0x2B1E5A, 0.51f);

protected:
    std::string_view UsualMaterial() const override { return "shaders/Contact.glsl"; }
};

} // namespace Orbis
