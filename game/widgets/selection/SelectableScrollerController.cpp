/*
 * Builds the rows of a list and finds the chosen one. The choice isn't stored anywhere: each row
 * keeps its item as a std::any beside its view, and Selected asks the toggles. Filling runs
 * through Clear and then AddRow for each item, and the row that starts switched on also selects
 * itself and scrolls into view a frame later.
 */
#include "game/widgets/selection/SelectableScrollerController.h"

#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "framework/logging/Log.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void SelectableScrollItemController::Describe(TypeBuilder<SelectableScrollItemController>& type)
{
    type.Name("Kwex.Valdor.Controller.SelectableScrollItemController");
    type.Base<Component>();
    type.Required("Text", &SelectableScrollItemController::Text);
    type.Required("Toggle", &SelectableScrollItemController::Toggle);
}
LIST_TYPE(SelectableScrollItemController);

void SelectableScrollItemController::Init(const std::string& label, ObjectRef<ToggleGroup> group, bool isOn)
{
    Text->SetText(label);
    Toggle->SetIsOn(isOn);
    Toggle->SetGroup(group);
    if (isOn)
        SelectAndReveal().Forget();
}

Task<> SelectableScrollItemController::SelectAndReveal()
{
    Toggle->Select();
    co_await NextFrame(); // by then the list is laid out
    // The row may have been destroyed during the wait, for example by a Clear for a new list, and
    // must not look for its scroll view then.
    if (!IsAlive())
        co_return;
    // Without a scroll view above it, the row is selected but nothing scrolls.
    if (const ObjectRef<ScrollView> window = Owner().FindAbove<ScrollView>())
        window->Reveal(*Owner().Find<Rectangle>());
}

bool SelectableScrollItemController::IsOn() const
{
    return Toggle->IsOn();
}

void SelectableScrollerController::Describe(TypeBuilder<SelectableScrollerController>& type)
{
    type.Name("Kwex.Valdor.Controller.SelectableScrollerController");
    type.Base<Component>();
    type.Required("SelectableItemTemplate", &SelectableScrollerController::SelectableItemTemplate);
    type.Required("ToggleGroup", &SelectableScrollerController::ToggleGroup);
}
LIST_TYPE(SelectableScrollerController);

void SelectableScrollerController::Clear()
{
    // Objects and entries go together, since Selected would otherwise ask the views of destroyed
    // rows.
    Owner().DestroyChildren();
    Rows.clear();
}

void SelectableScrollerController::AddRow(std::any item, const std::string& label, bool isOn)
{
    // The new row becomes a child of the owner, which is how Clear finds it again.
    Rows.push_back({Instantiate(SelectableItemTemplate, &Owner()).Find<SelectableScrollItemController>(), std::move(item)});
    Rows.back().View->Init(label, ToggleGroup, isOn);
}

// The first row that is on wins. The reference points into Rows, so it holds only until the next
// Clear or AddRow; GetSelectedItem copies the value at once.
const std::any& SelectableScrollerController::Selected() const
{
    for (const Row& row : Rows)
        if (row.View->IsOn())
            return row.Item;
    throw InvalidOperationError("No row of the list is chosen.");
}

void SelectableScrollerController::LogMisuse() const
{
    // The error is logged and not thrown, so GetSelectedItem goes on to return its empty T.
    Log::E(this, InvalidOperationError("Uso indevido do SelectableScrollerController"));
}

} // namespace Kwex::Valdor
