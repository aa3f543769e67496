#pragma once
#include "engine/toys/MeshText.h"

#include <memory>

namespace Orbis {

/// All that `content/toys` says. Meshes and motifs lie in many files, which share one set of names. Any thread may read it.
struct ToyRecipes {
    static constexpr const char* MeshesFolder = "toys/meshes";
    static constexpr const char* MotifsFolder = "toys/pictures";
    static constexpr const char* FellowKey = "toys/fellow.json";

    /// Of the running engine's content. A new run reads the files again only if one of them has changed.
    static std::shared_ptr<const ToyRecipes> Current();

    MeshText Meshes;
    NamedTexts Motifs; // see Studio
    Authored Fellow;   // see FigureKind

    /// Differs whenever a file does.
    std::size_t Fingerprint;
};

} // namespace Orbis
