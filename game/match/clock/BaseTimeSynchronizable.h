#pragma once
#include "engine/objects/Component.h"
#include "game/match/clock/ITimeProvider.h"

namespace Kwex::Valdor {

/// What goes by the round's clock. The clock finds those that are active in the scene; whoever makes one later hands it over.
class BaseTimeSynchronizable : public Component {
public:
    static void Describe(TypeBuilder<BaseTimeSynchronizable>& type);

    void SetTimeProvider(ObjectRef<ITimeProvider> provider) { TimeProvider = provider; }
    bool HasTimeProvider() const { return static_cast<bool>(TimeProvider); }

    ObjectRef<ITimeProvider> TimeProvider;

protected:
    /// Throws without a clock.
    float Now() const { return TimeProvider->GetCurrentTimeInSeconds(); }
};

} // namespace Kwex::Valdor
