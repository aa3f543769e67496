#pragma once
#include "engine/widgets/Selectable.h"

namespace Orbis {

class ToggleGroup;

/// On or off; a tap turns it over. In a group a tap only turns it on, and notifies "on" again if it already is.
class Toggle : public Selectable, public IPointerClickHandler {
public:
    static void Describe(TypeBuilder<Toggle>& type);

    bool IsOn() const { return On; }
    /// Writing the value that it has notifies nobody.
    void SetIsOn(bool isOn) { Set(isOn, true); }
    /// Nor do the group's others notify.
    void SetIsOnWithoutNotify(bool isOn) { Set(isOn, false); }

    ObjectRef<ToggleGroup> Group() const { return OwnGroup; }
    /// One that joins while on turns the others off.
    void SetGroup(ObjectRef<ToggleGroup> group);

    Event<bool> ValueChanged;

    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit() override;

protected:
    void OnMembersChanged() override;
    void OnEnabled() override;
    /// When it is switched on, and on every change, notified or not.
    virtual void ShowValue();

private:
    void Tap();
    void Set(bool isOn, bool notifies);
    void JoinGroup(bool notifies);

    bool On = false;
    ObjectRef<ToggleGroup> OwnGroup;
    ObjectRef<SceneObject> ShownWhenOn;
    ObjectRef<SceneObject> ShownWhenOff;
};

} // namespace Orbis
