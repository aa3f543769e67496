#pragma once
#include "engine/base/Type.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Marks a component that moves things on the playfield, or sends them out, by whatever clock. It needs no code of its own to be
/// stopped.
class IMover {
public:
    static void Describe(TypeBuilder<IMover>& type) { type.Name("Kwex.Valdor.IMover"); }

    virtual ~IMover() = default;
};

/// All that it finds stand where they are from then on, and so do the animators on their objects.
void StopMovers();

} // namespace Kwex::Valdor
