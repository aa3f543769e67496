#pragma once
#include "engine/canvas/Graphic.h"
#include "engine/text/Lettering.h"

namespace Orbis {

/// A text in its object's rectangle; `Lettering` has the members. It asks a layout for the room of its full size.
class Label : public Graphic, public Lettering {
public:
    static void Describe(TypeBuilder<Label>& type);

    Colour GetColour() const final { return Graphic::GetColour(); }
    void SetColour(Colour colour) final { Graphic::SetColour(colour); }
    using Graphic::SetAlpha;
    void SetMaterial(Ref<Material> material) final;

    /// The id of the link at a screen point, as the camera of its canvas sees it.
    std::optional<std::string> LinkAt(Vector2 screenPoint);

    /// The theme's "button" and "number" take the colour that is written on the nearest box above when the label is switched
    /// on. Call this after giving that box another colour.
    void MatchGround();

    Sizes Measure(int axis) override;
    bool HeightFollowsWidth() const override { return Style().Wraps; }
    void WriteMesh(MeshWriter& mesh) override;

protected:
    void OnMembersChanged() override;
    void OnEnabled() override;

private:
    Rect TextArea() const override;
    void OnLetteringChanged() override;
};

} // namespace Orbis
