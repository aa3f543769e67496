#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace Orbis {

/// A widget that feeds a control, as a device would: one of "Screen/…", which no device shares with it.
/// Switched off, it lets go.
class OnScreenControl : public Component {
public:
    static void Describe(TypeBuilder<OnScreenControl>& type);

    std::string ControlPath;

protected:
    /// Actions hear of it at the start of the next frame. Throws NotFoundError where the path names no single control.
    void SendValue(Vector2 value);

    void OnDisabled() override { SendValue({0, 0}); }

private:
    Vector2 Sent{0};
};

} // namespace Orbis
