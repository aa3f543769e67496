/*
 * Builds a row of tab buttons from the children of a content area and keeps one panel visible. A
 * click goes from the button to its group, which sets the state of every button, and each button
 * in turn switches its own panel. Buttons stand in the order of the children, and the first starts
 * active.
 */
#include "game/widgets/tabs/TabGroup.h"

#include "engine/canvas/Graphic.h"
#include "engine/text/Label.h"

namespace Kwex::Valdor {

void TabPanel::Describe(TypeBuilder<TabPanel>& type)
{
    type.Name("Kwex.Valdor.View.TabPanel");
    type.Base<Component>();
    type.Member("Active", &TabPanel::Active);
}
LIST_TYPE(TabPanel);

void TabButton::Describe(TypeBuilder<TabButton>& type)
{
    type.Name("Kwex.Valdor.View.TabButton");
    type.Base<Component>();
    type.Required("Label", &TabButton::Label);
    type.Required("BackgroundImage", &TabButton::BackgroundImage);
    type.Member("ActiveColor", &TabButton::ActiveColor);
    type.Member("InactiveColor", &TabButton::InactiveColor);
}
LIST_TYPE(TabButton);

// Has to run before SetState or a click, since both use the references that are set here.
void TabButton::Init(const std::string& title, SceneObject& content, TabGroup& group)
{
    Group = group;
    Content = content;
    Label->SetText(title);
    SetState(false);
}

void TabButton::SetState(bool isActive)
{
    BackgroundImage->SetColour(isActive ? ActiveColor : InactiveColor);
    Content->SetActive(isActive);
}

void TabButton::OnPointerClick(PointerEvent&)
{
    Group->SetTab(*this);
}

void TabGroup::Describe(TypeBuilder<TabGroup>& type)
{
    type.Name("Kwex.Valdor.View.TabGroup");
    type.Base<Component>();
    type.Required("TabButtonsArea", &TabGroup::TabButtonsArea);
    type.Required("TabContentArea", &TabGroup::TabContentArea);
    type.Required("TabButtonTemplate", &TabGroup::TabButtonTemplate);
}
LIST_TYPE(TabGroup);

void TabGroup::OnStarted()
{
    TabButtonsArea->DestroyChildren();
    for (const ObjectRef<SceneObject>& child : TabContentArea->Children()) {
        // A child without an active TabPanel gets no button, so nothing here shows it again.
        child->SetActive(false);
        if (const auto panel = child->Find<TabPanel>(); panel && panel->Active)
            AddButton(child->Name, *child);
    }
    if (!Buttons.empty())
        Buttons.front()->SetState(true);
}

void TabGroup::AddButton(const std::string& label, SceneObject& content)
{
    Buttons.push_back(Instantiate(TabButtonTemplate, TabButtonsArea.Get()).Find<TabButton>());
    Buttons.back()->Init(label, content, *this);
}

void TabGroup::SetTab(const TabButton& activeButton)
{
    // Buttons are compared by address, so two tabs with the same title stay apart.
    for (const ObjectRef<TabButton>& button : Buttons)
        button->SetState(&*button == &activeButton);
}

} // namespace Kwex::Valdor
