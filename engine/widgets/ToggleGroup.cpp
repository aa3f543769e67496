/*
 * Keeps the list of a group's toggles, which they enter and leave by themselves; turning the
 * others off is done by the toggles, with TogglesOn.
 */
#include "engine/widgets/ToggleGroup.h"

#include "engine/base/TypeBuilder.h"
#include "engine/widgets/Toggle.h"

#include <algorithm>

namespace Orbis {

void ToggleGroup::Describe(TypeBuilder<ToggleGroup>& type)
{
    type.Name("Orbis.ToggleGroup");
    type.Base<Component>();
}
LIST_TYPE(ToggleGroup);

std::vector<ObjectRef<Toggle>> ToggleGroup::TogglesOn() const
{
    std::vector<ObjectRef<Toggle>> on;
    std::ranges::copy_if(Toggles, std::back_inserter(on), [](const auto& toggle) { return toggle && toggle->IsOn(); });
    return on;
}

void ToggleGroup::Add(Toggle& toggle)
{
    // Removing first keeps a toggle from being listed twice, and also clears out references that
    // have become null.
    Remove(toggle);
    Toggles.emplace_back(toggle);
}

void ToggleGroup::Remove(Toggle& toggle)
{
    std::erase_if(Toggles, [&](const auto& known) { return !known || known.Get() == &toggle; });
}

} // namespace Orbis
