#pragma once
#include "engine/widgets/Button.h"
#include "framework/design/elements/DsControl.h"

namespace Kwex::Tamber {

/// A button with named presets; DsControl tells how files write them.
class DsButton final : public Button, public DsControl {
public:
    static void Describe(TypeBuilder<DsButton>& type);

    void UpdateDesignFromDsLayoutChanger() override { DoStateTransition(CurrentState(), false); }

private:
    void DoStateTransition(SelectionState state, bool instant) override;
};

} // namespace Kwex::Tamber
