/*
 * Turns the sizes set on each kind of collider, together with the object's scale, into the
 * CollisionShape that the physics uses. The setters store a value and call Reshape; the shape
 * itself is computed when ShapeAt is asked for it. Capsules and cylinders share their measures
 * through AxialCollider, which builds them along y and leaves the turning to Tilt.
 */
#include "engine/physics/Colliders.h"

#include "engine/graphics/Mesh.h"
#include "engine/physics/Simulation.h"

namespace Orbis {

/// Things pop in from scale 0, and the library divides by sizes.
static constexpr float SmallestSize = 0.001f;

static Vector3 Sizable(Vector3 size)
{
    // Mirroring makes no difference to these shapes, so the sign is dropped: (-2, 0, 1) becomes
    // (2, 0.001, 1).
    return glm::max(glm::abs(size), SmallestSize);
}

void BoxCollider::Describe(TypeBuilder<BoxCollider>& type)
{
    type.Name("Orbis.BoxCollider");
    type.Base<Collider>();
    type.Member("Size", &BoxCollider::Sides);
}
LIST_TYPE(BoxCollider);

void BoxCollider::SetSize(Vector3 size)
{
    Sides = size;
    Reshape();
}

CollisionShape BoxCollider::ShapeAt(Vector3 scale) const
{
    // Shapes are given by their half sizes: a side of 2 at scale 3 gives 3.
    return {CollisionShape::Form::Box, Sizable(Sides * scale / 2.f)};
}

void SphereCollider::Describe(TypeBuilder<SphereCollider>& type)
{
    type.Name("Orbis.SphereCollider");
    type.Base<Collider>();
    type.Member("Radius", &SphereCollider::Reach);
}
LIST_TYPE(SphereCollider);

void SphereCollider::SetRadius(float radius)
{
    Reach = radius;
    Reshape();
}

CollisionShape SphereCollider::ShapeAt(Vector3 scale) const
{
    const Vector3 half = Sizable(Reach * scale);
    // A sphere can't be stretched, so the largest axis counts: radius 0.5 at scale (1, 4, 2) gives
    // 2.
    return {CollisionShape::Form::Sphere, Vector3(std::max({half.x, half.y, half.z}))};
}

void Describe(TypeBuilder<ColliderAxis>& type)
{
    type.Name("Orbis.ColliderAxis");
    type.Value<ColliderAxis::X>();
    type.Value<ColliderAxis::Y>();
    type.Value<ColliderAxis::Z>();
}

void AxialCollider::Describe(TypeBuilder<AxialCollider>& type)
{
    type.Name("Orbis.AxialCollider");
    type.Base<Collider>();
    type.Member("Radius", &AxialCollider::Reach);
    type.Member("Height", &AxialCollider::Length);
    type.Member("Axis", &AxialCollider::Axis);
}

void AxialCollider::SetRadius(float radius)
{
    Reach = radius;
    Reshape();
}

void AxialCollider::SetHeight(float height)
{
    Length = height;
    Reshape();
}

Vector3 AxialCollider::HalfSizeAt(Vector3 scale) const
{
    const int along = Axis == ColliderAxis::X ? 0 : Axis == ColliderAxis::Z ? 2 : 1;
    // The remainders pick the two axes across the long one; for Z, which is 2, they are 0 and 1.
    const float radius = Reach * std::max(std::abs(scale[(along + 1) % 3]), std::abs(scale[(along + 2) % 3]));
    // The length goes to y whatever the axis. Along X with radius 0.5, height 2 and scale (3, 1,
    // 2), the half sizes are (1, 3, 1).
    return Sizable({radius, Length * scale[along] / 2, radius});
}

Quaternion AxialCollider::Tilt() const
{
    // A quarter turn about z lays y along x, and one about x lays it along z. Which end points
    // forward doesn't matter, as both are alike.
    return Axis == ColliderAxis::X ? FromAngles({0, 0, 90}) : Axis == ColliderAxis::Z ? FromAngles({90, 0, 0}) : NoRotation;
}

void CapsuleCollider::Describe(TypeBuilder<CapsuleCollider>& type)
{
    type.Name("Orbis.CapsuleCollider");
    type.Base<AxialCollider>();
}
LIST_TYPE(CapsuleCollider);

CollisionShape CapsuleCollider::ShapeAt(Vector3 scale) const
{
    const Vector3 half = HalfSizeAt(scale);
    // The height includes the round ends, so half of it can't be less than the radius. Radius 1
    // with height 1 gives (1, 1, 1), a sphere.
    return {CollisionShape::Form::Capsule, glm::max(half, half.x)};
}

void CylinderCollider::Describe(TypeBuilder<CylinderCollider>& type)
{
    type.Name("Orbis.CylinderCollider");
    type.Base<AxialCollider>();
}
LIST_TYPE(CylinderCollider);

CollisionShape CylinderCollider::ShapeAt(Vector3 scale) const
{
    return {CollisionShape::Form::Cylinder, HalfSizeAt(scale)};
}

void MeshCollider::Describe(TypeBuilder<MeshCollider>& type)
{
    type.Name("Orbis.MeshCollider");
    type.Base<Collider>();
    type.Member("Mesh", &MeshCollider::Source);
    type.Member("Convex", &MeshCollider::IsConvex);
}
LIST_TYPE(MeshCollider);

void MeshCollider::SetMesh(AssetRef<Mesh> mesh, bool isConvex)
{
    Source = std::move(mesh);
    IsConvex = isConvex;
    Reshape();
}

CollisionShape MeshCollider::ShapeAt(Vector3 scale) const
{
    Mesh* const mesh = Source.Peek();
    // Unlike the other shapes, a mesh does change when mirrored, so each axis keeps its sign: (-2,
    // 1, 0) becomes (-2, 1, 0.001). Without a loaded mesh the shape has no geometry.
    return {IsConvex ? CollisionShape::Form::Hull : CollisionShape::Form::Triangles,
        glm::mix(Sizable(scale), -Sizable(scale), glm::lessThan(scale, Vector3(0))),
        mesh ? Simulation::Current().CollisionMeshOf(*mesh, IsConvex) : nullptr};
}

} // namespace Orbis
