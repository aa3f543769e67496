#pragma once

#include "engine/base/Maths.h"

namespace Orbis {

template <class T>
class TypeBuilder;

enum class EmitterForm {
    Sphere, ///< outward in all directions
    Cone,   ///< upward from a disc, within Angle of the y axis
    Ring,   ///< outward along the ground, from a circle around the y axis
    Circle, ///< outward in the plane of a canvas, from a circle around the z axis
    Box     ///< upward from anywhere inside Size
};
void Describe(TypeBuilder<EmitterForm>& type);

/// Where particles start and where they head, in the space of their object.
struct EmitterShape {
    static void Describe(TypeBuilder<EmitterShape>& type);

    struct Launch {
        Vector3 Place;
        Vector3 Direction;
    };

    Launch Draw() const;

    EmitterForm Form = EmitterForm::Sphere;
    float Radius = 0;
    float Angle = 25;
    Vector3 Size{1};
};

} // namespace Orbis
