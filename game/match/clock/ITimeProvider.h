#pragma once
#include "engine/base/Type.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// The round's clock, on which all clients agree.
class ITimeProvider {
public:
    static void Describe(TypeBuilder<ITimeProvider>& type) { type.Name("Kwex.Valdor.ITimeProvider"); }

    virtual ~ITimeProvider() = default;

    virtual float GetCurrentTimeInSeconds() const = 0;
};

} // namespace Kwex::Valdor
