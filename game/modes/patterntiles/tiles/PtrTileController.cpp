/*
 * Dresses a tile by its pattern, then changes it over the turns: WillHide() swaps its materials,
 * while Show() and Hide() switch the floor. Init() must come first, as it picks the body and keeps
 * the ordinary materials that WillHide() puts back.
 */
#include "game/modes/patterntiles/tiles/PtrTileController.h"

#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void PtrTileController::Describe(TypeBuilder<PtrTileController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ptr.PtrTileController");
    type.Base<Component>();
    type.Required("MeshColor", &PtrTileController::MeshColor);
    type.Required("ShapeObject", &PtrTileController::ShapeObject);
    type.Required("MeshShape", &PtrTileController::MeshShape);
    type.Required("Floor", &PtrTileController::Floor);
    type.Required("AnimatedColorMaterial", &PtrTileController::AnimatedColorMaterial);
    type.Required("AnimatedShapeMaterial", &PtrTileController::AnimatedShapeMaterial);
}
LIST_TYPE(PtrTileController);

void PtrTileController::Init(PtrSection pattern)
{
    // Squares take indices 0 to 3 and triangles 4 to 7: two squares give 0 + 2 - 1 = 1, three
    // triangles 4 + 3 - 1 = 6. A number of 0 leaves the tile without a mesh for its shape.
    constexpr std::size_t FirstTriangle = 4;
    Marks = pattern;
    ColorRenderer = MeshColor.at(pattern.Color == PtrColor::Yellow ? 1 : 0);
    for (const ObjectRef<MeshRenderer>& body : MeshColor)
        body->Owner().SetActive(body == ColorRenderer);
    const auto count = static_cast<std::size_t>(pattern.Number);
    ShapeObject->Mesh
        = count == 0 ? AssetRef<Mesh>() : MeshShape.at((pattern.Shape == PtrShape::Triangle ? FirstTriangle : 0) + count - 1);
    // Kept before any WillHide(), while the renderers still have their ordinary materials. Later
    // these could be the animated ones, and the tile could not be put back.
    ColorMaterial = ColorRenderer->SharedMaterial();
    ShapeMaterial = ShapeObject->SharedMaterial();
}

void PtrTileController::WillHide(bool animate)
{
    // Sets the materials in both cases, because a tile that shrank last turn may stay in this one
    // and would otherwise shrink with the rest.
    ColorRenderer->SetSharedMaterial(animate ? AnimatedColorMaterial.Get() : ColorMaterial);
    ShapeObject->SetSharedMaterial(animate ? AnimatedShapeMaterial.Get() : ShapeMaterial);
}

void PtrTileController::Show()
{
    Floor->SetActive(true);
}

void PtrTileController::Hide()
{
    Floor->SetActive(false);
}

bool PtrTileController::IsUp() const
{
    return Floor->IsActiveSelf();
}

} // namespace Kwex::Valdor
