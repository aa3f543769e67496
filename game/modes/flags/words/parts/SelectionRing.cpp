#include "game/modes/flags/words/parts/SelectionRing.h"

#include "engine/canvas/Rectangle.h"
#include "engine/input/EventSystem.h"
#include "engine/objects/SceneObject.h"
#include "framework/keyboard/KeyboardCursor.h"

namespace Kwex::Valdor {

void SelectionRing::Describe(TypeBuilder<SelectionRing>& type)
{
    type.Name("Kwex.Valdor.View.Pindo.SelectionRing");
    type.Base<Component>();
    type.Required("Marker", &SelectionRing::Marker);
}
LIST_TYPE(SelectionRing);

void SelectionRing::OnLateUpdate()
{
    const ObjectRef<EventSystem> events = EventSystem::Current();
    const ObjectRef<SceneObject> selected = events && events->IsNavigating() ? events->Selected() : nullptr;
    const bool isShown = selected && Owner().Parent()->Holds(*selected) && !selected->Find<KeyboardCursor>();
    Marker->Owner().SetActive(isShown);
    if (!isShown)
        return;
    const auto corners = Rectangle::Require(*selected).WorldCorners();
    const Vector2 low = Owner().ToLocal(corners[0]);
    const Vector2 high = Owner().ToLocal(corners[2]);
    Marker->Put(Vector2(0.5f), (low + high) / 2.f, high - low);
}

} // namespace Kwex::Valdor
