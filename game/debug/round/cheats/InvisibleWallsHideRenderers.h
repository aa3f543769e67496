#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class MeshRenderer;
} // namespace Orbis

namespace Kwex::Valdor {

/// For walls that are given meshes only to be seen while a playfield is laid out: it hides those below it.
class InvisibleWallsHideRenderers final : public Component {
public:
    static void Describe(TypeBuilder<InvisibleWallsHideRenderers>& type);

    void ShowRenderers(bool show);

private:
    void OnStarted() override;

    std::vector<ObjectRef<MeshRenderer>> Renderers;
};

} // namespace Kwex::Valdor
