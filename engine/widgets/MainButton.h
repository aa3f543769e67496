#pragma once
#include "engine/base/TimeSpan.h"
#include "engine/objects/Component.h"

#include <optional>

namespace Orbis {

/// Beside the button that a screen is there for: keys stand for a tap on it, as `EventSystem` says.
class MainButton final : public Component {
public:
    /// A press that begins sooner after the button has come within reach was meant for what was there before.
    static constexpr double RestSeconds = 0.5;

    static void Describe(TypeBuilder<MainButton>& type);

    /// Whether a finger could tap it now.
    bool IsReachable() const;
    /// Does nothing where a finger couldn't, or only just could.
    void Tap();

private:
    void OnUpdate() override;
    void OnDisabled() override { ReachableSince.reset(); }

    std::optional<TimeSpan> ReachableSince;
};

} // namespace Orbis
