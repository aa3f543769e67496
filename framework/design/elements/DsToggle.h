#pragma once
#include "engine/widgets/Toggle.h"
#include "framework/design/elements/DsControl.h"

namespace Kwex::Tamber {

/// A toggle with named presets; DsControl tells how files write them. It shows Selected while it is on, and only then.
class DsToggle final : public Toggle, public DsControl {
public:
    static void Describe(TypeBuilder<DsToggle>& type);

    void UpdateDesignFromDsLayoutChanger() override { DoStateTransition(CurrentState(), false); }

private:
    void DoStateTransition(SelectionState state, bool instant) override;
    void ShowValue() override;
    void ShowPreset(SelectionState state);
};

} // namespace Kwex::Tamber
