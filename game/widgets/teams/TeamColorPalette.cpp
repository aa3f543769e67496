/*
 * Picks the colour scheme of a team, the one choice that all getters of the palette go through.
 */
#include "game/widgets/teams/TeamColorPalette.h"

#include "engine/base/Require.h"

namespace Kwex::Valdor {

void ColorScheme::Describe(TypeBuilder<ColorScheme>& type)
{
    type.Name("Kwex.Valdor.Vfx.Colors.ColorScheme");
    type.Member("Main", &ColorScheme::Main);
    type.Member("Background", &ColorScheme::Background);
    type.Member("Text", &ColorScheme::Text);
    type.Member("PlayerColor", &ColorScheme::PlayerColor);
    type.Member("FlagColor", &ColorScheme::FlagColor);
    type.Member("VFXGradient", &ColorScheme::VFXGradient);
}

void TeamColorPalette::Describe(TypeBuilder<TeamColorPalette>& type)
{
    type.Name("Kwex.Valdor.Vfx.Colors.TeamColorPalette");
    type.Required("Neutral", &TeamColorPalette::Neutral);
    type.Required("TeamA", &TeamColorPalette::TeamA);
    type.Required("TeamB", &TeamColorPalette::TeamB);
}
LIST_TYPE(TeamColorPalette);

// The reference points into this palette, so GetVfxGradient can hand on the gradient without a
// copy.
const ColorScheme& TeamColorPalette::SchemeOf(TeamDefinition team) const
{
    switch (team) {
    case TeamDefinition::Neutral:
        return Neutral;
    case TeamDefinition::TeamA:
        return TeamA;
    case TeamDefinition::TeamB:
        return TeamB;
    }
    // Reached only by a value outside the three cases, such as one cast from a number. The switch
    // has no default, so compilers can warn about a new team without a case.
    Require::ThrowOutOfRange("team");
}

} // namespace Kwex::Valdor
