#include "game/modes/flags/words/parts/SelectionRing.h"

#include "engine/canvas/Rectangle.h"
#include "engine/input/EventSystem.h"
#include "engine/objects/SceneObject.h"
#include "framework/canvas/RectangleExtensions.h"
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
    if (isShown)
        Cover(*Marker, Rectangle::Require(*selected));
}

} // namespace Kwex::Valdor
