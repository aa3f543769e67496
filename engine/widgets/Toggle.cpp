/*
 * A change of value by code, by the user or by another toggle of the group goes through Set, which
 * stores it, shows it, settles the group and only then notifies. SetGroup and OnEnabled go to
 * JoinGroup directly, since a toggle that is on already must still turn the others off.
 */
#include "engine/widgets/Toggle.h"

#include "engine/base/TypeBuilder.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/ToggleGroup.h"

namespace Orbis {

void Toggle::Describe(TypeBuilder<Toggle>& type)
{
    type.Name("Orbis.Toggle");
    type.Base<Selectable>();
    type.Member("IsOn", &Toggle::On);
    type.Member("Group", &Toggle::OwnGroup);
    type.Member("ShownWhenOn", &Toggle::ShownWhenOn);
    type.Member("ShownWhenOff", &Toggle::ShownWhenOff);
    type.Method("SetIsOn", &Toggle::SetIsOn);
}
LIST_TYPE(Toggle);

void Toggle::SetGroup(ObjectRef<ToggleGroup> group)
{
    if (OwnGroup && OwnGroup != group)
        OwnGroup->Remove(*this);
    OwnGroup = group;
    JoinGroup(true);
}

void Toggle::OnPointerClick(PointerEvent&)
{
    if (IsInteractable())
        Tap();
}

void Toggle::OnSubmit()
{
    if (!IsInteractable())
        return;
    Flash();
    Tap();
}

/// Its group must know it before it is first shown, or two could be on.
void Toggle::OnMembersChanged()
{
    if (OwnGroup)
        OwnGroup->Add(*this);
}

void Toggle::OnEnabled()
{
    Selectable::OnEnabled();
    ShowValue();
    JoinGroup(true);
}

void Toggle::Tap()
{
    if (On && OwnGroup)
        ValueChanged(true);
    else
        Set(!On, true);
}

void Toggle::Set(bool isOn, bool notifies)
{
    if (std::exchange(On, isOn) == isOn)
        return;
    ShowValue();
    JoinGroup(notifies);
    // Listeners of the toggles just turned off may have changed this one again; the outdated value
    // is then not announced.
    if (notifies && On == isOn)
        ValueChanged(isOn);
}

void Toggle::JoinGroup(bool notifies)
{
    if (!OwnGroup)
        return;
    OwnGroup->Add(*this);
    if (!On)
        return;
    // TogglesOn returns a copy, which the loop needs: each Set(false) calls Add and so reorders
    // the group's own list. On is asked again each round because a listener may have turned this
    // toggle off.
    for (const ObjectRef<Toggle>& other : OwnGroup->TogglesOn())
        if (other && other.Get() != this && On)
            other->Set(false, notifies);
}

void Toggle::ShowValue()
{
    if (ShownWhenOn)
        ShownWhenOn->SetActive(On);
    if (ShownWhenOff)
        ShownWhenOff->SetActive(!On);
}

} // namespace Orbis
