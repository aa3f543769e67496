#pragma once

#include "engine/effects/Ribbon.h"

namespace Orbis {

/// A band through given points.
class Line final : public Ribbon {
public:
    static void Describe(TypeBuilder<Line>& type);

    std::vector<Vector3> Points;
    bool IsInWorld = true; ///< points and widths are the world's; otherwise the object's

protected:
    void Advance(float seconds) override;
};

} // namespace Orbis
