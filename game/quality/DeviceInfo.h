#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Label;
struct Hardware;
} // namespace Orbis

// Apart, as the framework has a DeviceInfo too.
namespace Kwex::Valdor::Graphics {

/// Writes what the device can draw into a label.
class DeviceInfo final : public Component {
public:
    static void Describe(TypeBuilder<DeviceInfo>& type);

    /// Six lines.
    static std::string TextOf(const Hardware& hardware);

private:
    void OnStarted() override;

    ObjectRef<Label> DeviceText;
};

} // namespace Kwex::Valdor::Graphics
