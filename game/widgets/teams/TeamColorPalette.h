/*
 * Holds one colour scheme for each team and one for the neutral side. Each getter finds the scheme
 * with SchemeOf and reads a single field from it, so a new kind of colour needs a field, its entry
 * in Describe and a getter.
 */
#pragma once
#include "engine/animation/Gradient.h"
#include "engine/base/Type.h"
#include "game/Valdor.h"
#include "game/session/components/TeamDefinition.h"

namespace Kwex::Valdor {

// A colour that nothing sets stays clear, apart from the background, which is white.
struct ColorScheme {
    static void Describe(TypeBuilder<ColorScheme>& type);

    Colour Main = Colour::Clear();
    Colour Background = Colour::White();
    Colour Text = Colour::Clear();
    Colour PlayerColor = Colour::Clear(); // marks the one who plays here
    Colour FlagColor = Colour::Clear();
    Gradient VFXGradient;
};

/// The colours of both teams and of what belongs to neither: the asset "pawns/TeamColors.json".
class TeamColorPalette final : public Shared {
public:
    static void Describe(TypeBuilder<TeamColorPalette>& type);

    Colour GetMain(TeamDefinition team) const { return SchemeOf(team).Main; }
    Colour GetBackground(TeamDefinition team) const { return SchemeOf(team).Background; }
    Colour GetText(TeamDefinition team) const { return SchemeOf(team).Text; }
    Colour GetPlayerColor(TeamDefinition team) const { return SchemeOf(team).PlayerColor; }
    Colour GetFlagColor(TeamDefinition team) const { return SchemeOf(team).FlagColor; }
    // Unlike the colours, which are copies, this refers into the palette and mustn't be kept
    // beyond its life.
    const Gradient& GetVfxGradient(TeamDefinition team) const { return SchemeOf(team).VFXGradient; }

private:
    const ColorScheme& SchemeOf(TeamDefinition team) const;

    ColorScheme Neutral;
    ColorScheme TeamA;
    ColorScheme TeamB;
};

} // namespace Kwex::Valdor
