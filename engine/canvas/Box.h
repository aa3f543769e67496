#pragma once
#include "engine/canvas/BoxStyle.h"
#include "engine/canvas/Graphic.h"

namespace Orbis {

/// A rounded box over its rectangle, multiplied by the colour. It starts from a `Style` of the theme, such as
/// "button pink", or from a `Look` of its own, or plain white. Single words in a file change that:
///   "Radius" (one, or four counter-clockwise from the lower left), "Lip", "Light", "Shade": false (no shadow)
///   "Ring" (the width of an outline around it) with "RingColour"
///   "Fill", running to "FillEnd" from "From" over "Reach": both in shares of the box from its upper left
class Box : public Graphic {
public:
    static void Describe(TypeBuilder<Box>& type);

    const std::string& Style() const { return StyleName; }
    /// Throws NotFoundError for what the theme doesn't have.
    virtual void SetStyle(std::string_view style);
    /// The theme's colour that the style names, as "pink"; texts ask what is written on it.
    virtual std::string_view Role() const;

    /// All taken together, at rest and without the colour.
    const BoxStyle& Look() const;
    /// Stands in for the style and all single words.
    void SetLook(const BoxStyle& look);
    void SetRadius(float radius);

    /// The height of the lower lip at rest.
    float Lip() const { return std::max(Look().InnerOffset.y, 0.f); }
    /// From 0 at rest to 1 when held down, where `PressedLip` of the lip is left and the box, with all that is on it, is drawn
    /// a little smaller and lower by what the lip has lost. Below 0 it swells, as when it springs back.
    void SetPressed(float share);
    static constexpr float PressedLip = 0.3f;

    void WriteMesh(MeshWriter& mesh) override;

protected:
    virtual void ReadStyle(const Authored& text);
    /// What the single words change: the style's look.
    virtual BoxStyle BaseLook() const;
    /// The base look is another.
    void MarkLook();
    /// With the lip and the shadow that being pressed leaves.
    BoxStyle PressedLook() const;

    void OnMembersChanged() override;

private:
    BoxStyle Resolve() const;

    std::string StyleName;
    std::optional<BoxStyle> OwnLook;
    std::optional<Vector4> Radii;
    std::optional<float> LipHeight;
    std::optional<float> LightWidth;
    bool Shade = true;
    std::optional<float> Ring;
    Colour RingColour;
    std::optional<Colour> Fill;
    std::optional<Colour> FillEnd;
    Vector2 From{0.5f, 0};
    Vector2 Reach{0, 1};

    float Pressed = 0;
    mutable std::optional<BoxStyle> Resolved;
};

} // namespace Orbis
