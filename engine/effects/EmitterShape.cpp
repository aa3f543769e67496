/*
 * Draws a random start and direction for one particle, in its object's space. A random turn around
 * the y axis, joined with a random height where the form needs it, gives the direction.
 */
#include "engine/effects/EmitterShape.h"

#include "engine/base/Random.h"
#include "engine/base/TypeBuilder.h"

namespace Orbis {

EmitterShape::Launch EmitterShape::Draw() const
{
    const float turn = glm::radians(Random::Range(0.0f, 360.0f));
    const Vector3 outward{std::cos(turn), 0, std::sin(turn)};
    // An even height gives an even spread over the surface of a ball.
    const auto drawDirection = [&](float lowest) {
        const float height = Random::Range(lowest, 1.0f);
        return outward * std::sqrt(1 - height * height) + Up * height;
    };

    switch (Form) {
    case EmitterForm::Cone:
        // Area grows with the square of the radius, so the root keeps the disc evenly filled: a
        // draw of 0.25 lands at half the radius. At 25 degrees the heights run from cos 25 = 0.906
        // to 1.
        return {outward * Radius * std::sqrt(Random::Range(0.0f, 1.0f)), drawDirection(std::cos(glm::radians(Angle)))};
    case EmitterForm::Ring:
        return {outward * Radius, outward};
    case EmitterForm::Circle:
        // The ground circle is stood upright by using its z as y.
        return {Vector3(outward.x, outward.z, 0) * Radius, {outward.x, outward.z, 0}};
    case EmitterForm::Box:
        return {Size * Vector3{Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f)}, Up};
    case EmitterForm::Sphere:
        break;
    }
    const Vector3 direction = drawDirection(-1);
    // Volume grows with the cube, hence the cube root: a draw of 0.125 lands at half the radius.
    // With a radius of 0 all start at the origin but still fly apart.
    return {direction * Radius * std::cbrt(Random::Range(0.0f, 1.0f)), direction};
}

void EmitterShape::Describe(TypeBuilder<EmitterShape>& type)
{
    type.Name("Orbis.EmitterShape");
    type.Member("Form", &EmitterShape::Form);
    type.Member("Radius", &EmitterShape::Radius);
    type.Member("Angle", &EmitterShape::Angle);
    type.Member("Size", &EmitterShape::Size);
}

void Describe(TypeBuilder<EmitterForm>& type)
{
    type.Name("Orbis.EmitterForm");
    type.Value<EmitterForm::Sphere>();
    type.Value<EmitterForm::Cone>();
    type.Value<EmitterForm::Ring>();
    type.Value<EmitterForm::Circle>();
    type.Value<EmitterForm::Box>();
}

} // namespace Orbis
