/*
 * Paints the particles of an effect in a team's colours from the palette. Three lists decide what
 * a particle system gets: main colour, gradient or flag colour. For one that is in both colour
 * lists the flag colour wins, as it is written last.
 */
#include "game/widgets/teams/VfxTeamColors.h"

#include "engine/effects/Particles.h"
#include "game/widgets/teams/TeamColorPalette.h"

namespace Kwex::Valdor {

void VfxTeamColors::Describe(TypeBuilder<VfxTeamColors>& type)
{
    type.Name("Kwex.Valdor.Vfx.TeamVfx.VfxTeamColors");
    type.Base<Vfx>();
    type.Member("ParticlesAffectedBase", &VfxTeamColors::ParticlesAffectedBase);
    type.Member("ParticlesAffectedGradient", &VfxTeamColors::ParticlesAffectedGradient);
    type.Member("ParticlesAffectedFlagBase", &VfxTeamColors::ParticlesAffectedFlagBase);
    type.Required("MatchColors", &VfxTeamColors::MatchColors);
}
LIST_TYPE(VfxTeamColors);

void VfxTeamColors::SetupColors(TeamDefinition team)
{
    for (const ObjectRef<Particles>& particles : ParticlesAffectedBase) {
        particles->StartColour = ParticleColour::From(MatchColors->GetMain(team));
        // Assigned rather than multiplied, so repeated calls don't build up: TeamA gives 4,
        // Neutral 2.
        particles->RateMultiplier = team == TeamDefinition::Neutral ? 2 : 4;
    }
    // This leaves StartColour alone, so it can go together with either of the other lists.
    for (const ObjectRef<Particles>& particles : ParticlesAffectedGradient)
        particles->ColourOverLifetime = {true, ParticleColour::From(MatchColors->GetVfxGradient(team))};
    for (const ObjectRef<Particles>& particles : ParticlesAffectedFlagBase)
        particles->StartColour = ParticleColour::From(MatchColors->GetFlagColor(team));
}

} // namespace Kwex::Valdor
