#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/physics/Collider.h"

// The kinds of collider. Sizes are in the object's own units; round shapes stay round, by the larger scale.
namespace Orbis {

class Mesh;

class BoxCollider final : public Collider {
public:
    static void Describe(TypeBuilder<BoxCollider>& type);

    Vector3 Size() const { return Sides; }
    void SetSize(Vector3 size);

private:
    CollisionShape ShapeAt(Vector3 scale) const override;

    Vector3 Sides{1};
};

class SphereCollider final : public Collider {
public:
    static void Describe(TypeBuilder<SphereCollider>& type);

    float Radius() const { return Reach; }
    void SetRadius(float radius);

private:
    CollisionShape ShapeAt(Vector3 scale) const override;

    float Reach = 0.5f;
};

enum class ColliderAxis { X, Y, Z };
void Describe(TypeBuilder<ColliderAxis>& type);

/// What is round about an axis. The height is the whole, from end to end.
class AxialCollider : public Collider {
public:
    static void Describe(TypeBuilder<AxialCollider>& type);

    float Radius() const { return Reach; }
    float Height() const { return Length; }
    void SetRadius(float radius);
    void SetHeight(float height);

protected:
    Vector3 HalfSizeAt(Vector3 scale) const;

private:
    Quaternion Tilt() const final;

    float Reach = 0.5f;
    float Length = 2;
    ColliderAxis Axis = ColliderAxis::Y;
};

class CapsuleCollider final : public AxialCollider {
public:
    static void Describe(TypeBuilder<CapsuleCollider>& type);

private:
    CollisionShape ShapeAt(Vector3 scale) const override;
};

class CylinderCollider final : public AxialCollider {
public:
    static void Describe(TypeBuilder<CylinderCollider>& type);

private:
    CollisionShape ShapeAt(Vector3 scale) const override;
};

/// A mesh's triangles, which are a hollow skin and meet no other such; or, where it is `Convex`, its solid hull.
class MeshCollider final : public Collider {
public:
    static void Describe(TypeBuilder<MeshCollider>& type);

    void SetMesh(AssetRef<Mesh> mesh, bool isConvex = false);

private:
    CollisionShape ShapeAt(Vector3 scale) const override;

    AssetRef<Mesh> Source;
    bool IsConvex = false;
};

} // namespace Orbis
