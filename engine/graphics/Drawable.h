#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/graphics/DrawList.h"
#include "engine/objects/Component.h"

namespace Orbis {

/// A component that cameras draw while it is running. Switch it off to hide it.
class Drawable : public Component {
public:
    static void Describe(TypeBuilder<Drawable>& type);

    /// What it is drawn with: the kind's usual material unless another was given. A change to it shows on all who share it.
    Ref<Material> SharedMaterial() const { return Ref(&MaterialInUse()); }
    void SetSharedMaterial(Ref<Material> material);
    /// A material that nobody else has, copied on the first call. Ask for it to write, not to read: things with materials
    /// of their own aren't drawn together.
    Ref<Material> OwnMaterial();

    /// For the renderer: adds what it shows now.
    virtual void Collect(DrawList& list, Sorting sorting) = 0;

    bool CastsShadow = true;
    Orbis::SortingLayer SortingLayer = Orbis::SortingLayer::Default; // these two count for what is transparent
    int SortingOrder = 0;

protected:
    /// The key of the material for those that name none.
    virtual std::string_view UsualMaterial() const { return "shaders/Toy.glsl"; }

    Material& MaterialInUse() const;

    void OnMembersChanged() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    AssetRef<Material> Look;
    mutable Ref<Material> Usual;
    bool HasOwnMaterial = false;
};

} // namespace Orbis
