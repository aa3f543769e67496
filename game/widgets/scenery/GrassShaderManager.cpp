/*
 * Feeds the grass material with a mask radius, the player's place and a transparency. Moves and
 * fades both end in UpdateGrassShader, which packs place and transparency into one vector, so a
 * change of one carries the last value of the other along.
 */
#include "game/widgets/scenery/GrassShaderManager.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/graphics/Material.h"

namespace Kwex::Valdor {
namespace {

const ShaderWord FadeMaskRadius = "_FadeMaskRadius";
const ShaderWord PlayerInfo = "_PlayerInfo1";

} // namespace

void GrassShaderManager::Describe(TypeBuilder<GrassShaderManager>& type)
{
    type.Name("Kwex.Valdor.Vfx.Grass.GrassShaderManager");
    type.Base<Component>();
    type.Required("GrassMaterial", &GrassShaderManager::GrassMaterial);
    type.Member("GrassVisibilityAreaTransparency", &GrassShaderManager::GrassVisibilityAreaTransparency);
}
LIST_TYPE(GrassShaderManager);

void GrassShaderManager::Init(float radius)
{
    // This resets the field alone; the material learns of it with the next SetPosition or fade
    // step.
    GrassTransparency = 0;
    GrassMaterial->SetFloat(FadeMaskRadius, radius);
}

void GrassShaderManager::SetPosition(Vector3 position)
{
    LastKnownPlayerPosition = position;
    UpdateGrassShader();
}

void GrassShaderManager::UpdateGrassShader()
{
    GrassMaterial->SetVector(PlayerInfo, {LastKnownPlayerPosition, GrassTransparency});
}

void GrassShaderManager::FadeTo(float transparency, float seconds)
{
    // The running fade is ended first, or two tweens would drive GrassTransparency at once.
    Fade.Kill();
    Fade = TweenValue(*this, GrassTransparency, transparency, seconds).OnUpdate([this] { UpdateGrassShader(); });
}

// The material outlives the round.
void GrassShaderManager::OnDestroyed()
{
    GrassMaterial->SetFloat(FadeMaskRadius, 0);
    GrassMaterial->SetVector(PlayerInfo, Vector4(0));
}

} // namespace Kwex::Valdor
