#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Canvas;
class Toggle;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

/// Shows a toggle's state with the layouts "On" and "Off", and an Intro or Outro. Either may be left out.
class ToggleView : public Component {
public:
    static void Describe(TypeBuilder<ToggleView>& type);

    virtual void ToggleVisuals(bool isOn);

private:
    void OnStarted() override;
    void ShowLayout(bool isOn) const;

    ObjectRef<Toggle> ConnectedToggle;
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<KinomatorBase> KinomatorSequencer;
};

/// Also lifts its canvas above its neighbours while it is on.
class ToggleViewSorting final : public ToggleView {
public:
    static void Describe(TypeBuilder<ToggleViewSorting>& type);

    void ToggleVisuals(bool isOn) override;

private:
    ObjectRef<Canvas> SortingCanvas;
};

} // namespace Kwex::Valdor
