/*
 * Holds the values for sky, ambient light and fog, and enters itself in the renderer's list while
 * it is enabled. `ApplyTo` then copies them into the lighting of a picture.
 */
#include "engine/graphics/Atmosphere.h"

#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"

namespace Orbis {

void Atmosphere::Describe(TypeBuilder<Atmosphere>& type)
{
    type.Name("Orbis.Atmosphere");
    type.Base<Component>();
    type.Member("FromAbove", &Atmosphere::FromAbove);
    type.Member("FromBelow", &Atmosphere::FromBelow);
    type.Member("Zenith", &Atmosphere::Zenith);
    type.Member("Horizon", &Atmosphere::Horizon);
    type.Member("FogStart", &Atmosphere::FogStart);
    type.Member("FogEnd", &Atmosphere::FogEnd);
}
LIST_TYPE(Atmosphere);

// Overwrites just these six fields, so whatever else the caller has set in `lighting` stays.
void Atmosphere::ApplyTo(Lighting& lighting) const
{
    lighting.FromAbove = FromAbove;
    lighting.FromBelow = FromBelow;
    lighting.Zenith = Zenith;
    lighting.Horizon = Horizon;
    lighting.FogStart = FogStart;
    lighting.FogEnd = FogEnd;
}

void Atmosphere::OnEnabled()
{
    Engine::Get<Renderer>().Atmospheres.emplace_back(*this);
}

void Atmosphere::OnDisabled()
{
    Renderer::Drop(Engine::Get<Renderer>().Atmospheres, *this);
}

} // namespace Orbis
