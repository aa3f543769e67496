#pragma once
#include "engine/canvas/Graphic.h"

namespace Orbis {

/// A plain icon in one colour: the largest square in the middle of its rectangle. `build/made/icons/paths.txt` has the names:
/// "gear" is filled, "gear-bold" drawn in lines.
class Icon final : public Graphic {
public:
    static void Describe(TypeBuilder<Icon>& type);

    const std::string& Name() const { return IconName; }
    /// An empty name draws nothing. Throws NotFoundError for an unknown one.
    void SetName(const std::string& name);

    void WriteMesh(MeshWriter& mesh) override;

private:
    void ReadName(const Authored& whole);

    std::string IconName;
};

} // namespace Orbis
