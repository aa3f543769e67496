#pragma once
#include "engine/host/System.h"
#include "engine/toys/FigureKind.h"
#include "engine/toys/ToyRecipes.h"

#include <memory>

namespace Orbis {

/// What worlds are built from: the meshes, paints and the fellow of `content/toys`. They are read when first needed.
class ToyBox final : public System {
public:
    ToyBox();

    /// Null if there is none of that name.
    Ref<Mesh> FindMesh(const std::string& name);
    const ToyPalette& Palette() { return Text().Meshes.Palette; }
    const FigureKind& Fellow();

    /// For files that name toys: these fail at the place of a wrong name.
    Ref<Mesh> ReadMesh(const Authored& name);
    Tints ReadTints(const Authored& thing);

    /// Level, facing up, from -1 to 1.
    Mesh Square;

private:
    const ToyRecipes& Text();

    std::shared_ptr<const ToyRecipes> Recipes; // shared with the meshes, which may outlast this
    std::map<std::string, Ref<Mesh>> Meshes;
    std::optional<FigureKind> Kind;
};

} // namespace Orbis
