/*
 * Decides which material a component is drawn with, and enters it in the renderer's list while it
 * is enabled. A given material goes before the usual one, and `HasOwnMaterial` records whether the
 * given one is a private copy.
 */
#include "engine/graphics/Drawable.h"

#include "engine/assets/Assets.h"
#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"

namespace Orbis {

void Drawable::Describe(TypeBuilder<Drawable>& type)
{
    type.Name("Orbis.Drawable");
    type.Base<Component>();
    type.Member("Material", &Drawable::Look);
    type.Member("HasOwnMaterial", &Drawable::HasOwnMaterial);
    type.Member("CastsShadow", &Drawable::CastsShadow);
    type.Member("SortingLayer", &Drawable::SortingLayer);
    type.Member("SortingOrder", &Drawable::SortingOrder);
}

Material& Drawable::MaterialInUse() const
{
    if (Material* const given = Look.Peek())
        return *given;
    // Loaded when first needed and then kept, which is why `Usual` is mutable.
    if (!Usual)
        Usual = Assets::Current().Load<Material>(std::string(UsualMaterial()));
    return *Usual;
}

void Drawable::SetSharedMaterial(Ref<Material> material)
{
    Look = material;
    // Without this, the next `OwnMaterial` would hand out the shared material for writing.
    HasOwnMaterial = false;
}

Ref<Material> Drawable::OwnMaterial()
{
    // The first call copies whatever is in use, the usual material too; later calls return that
    // copy.
    if (!std::exchange(HasOwnMaterial, true))
        Look = MaterialInUse().Copy();
    return SharedMaterial();
}

/// A clone arrives with its source's material, which must stay the source's alone.
void Drawable::OnMembersChanged()
{
    if (HasOwnMaterial)
        Look = MaterialInUse().Copy();
}

void Drawable::OnEnabled()
{
    Engine::Get<Renderer>().Drawables.emplace_back(*this);
}

void Drawable::OnDisabled()
{
    Renderer::Drop(Engine::Get<Renderer>().Drawables, *this);
}

} // namespace Orbis
