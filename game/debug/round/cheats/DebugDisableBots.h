#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// On a switch: while that is on, all bots stand still. The next round's bots run again.
class DebugDisableBots final : public Component {
public:
    static void Describe(TypeBuilder<DebugDisableBots>& type);

    static void ToggleDisableBots(bool disabled);

private:
    void OnStarted() override;
    void OnDestroyed() override { ToggleDisableBots(false); }
};

} // namespace Kwex::Valdor
