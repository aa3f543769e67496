/*
 * Lists a light with the renderer while it is enabled, and writes its direction, colour and shadow
 * distance into a picture's lighting, whose other values stay as they were.
 */
#include "engine/graphics/Light.h"

#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"

namespace Orbis {

void Light::Describe(TypeBuilder<Light>& type)
{
    type.Name("Orbis.Light");
    type.Base<Component>();
    type.Member("Colour", &Light::Colour);
    type.Member("Intensity", &Light::Intensity);
    type.Member("ShadowDistance", &Light::ShadowDistance);
}
LIST_TYPE(Light);

void Light::ApplyTo(Lighting& lighting) const
{
    lighting.Direction = Owner().Rotation() * Forward;
    lighting.Sun = Colour * Intensity;
    lighting.ShadowDistance = ShadowDistance;
}

void Light::OnEnabled()
{
    // Joins at the end, so a light enabled later stands behind the earlier ones.
    Engine::Get<Renderer>().Lights.emplace_back(*this);
}

void Light::OnDisabled()
{
    Renderer::Drop(Engine::Get<Renderer>().Lights, *this);
}

} // namespace Orbis
