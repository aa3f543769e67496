#pragma once
#include "engine/canvas/MeshWriter.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "engine/text/Lettering.h"

namespace Orbis {

/// A text that stands in the world without a canvas, around its object and readable by who looks along its z axis.
/// `Lettering` has the members; a hundred of their units make a metre.
class WorldLabel final : public Component, public Lettering {
public:
    static void Describe(TypeBuilder<WorldLabel>& type);

    static constexpr float UnitsPerMetre = 100;

    Colour GetColour() const override { return OwnColour; }
    void SetColour(Colour colour) override;
    void SetMaterial(Ref<Material> material) override;

    /// The id of the link that the camera sees at a screen point.
    std::optional<std::string> LinkAt(Vector2 screenPoint, const Camera& camera);

    Orbis::SortingLayer SortingLayer = Orbis::SortingLayer::Default;
    int SortingOrder = 0;

protected:
    void OnMembersChanged() override { MarkLettering(); }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Rect TextArea() const override { return Rect::At(-RoomSize / 2.f, RoomSize); }
    void OnLetteringChanged() override { IsStale = true; }
    Matrix ToWorld() const;
    void Draw(bool isAtlasEmptied);

    Colour OwnColour;
    AssetRef<Material> OwnMaterial;
    Vector2 RoomSize{400, 100}; // what the text is aligned in, wraps in and shrinks to fit

    MeshWriter Quads;
    DrawnLayer Layer;
    Subscription Frames;
    bool IsStale = true;
};

} // namespace Orbis
