#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Rectangle.h"
#include "engine/input/EventSystem.h"
#include "tests/scenes/Steps.h"

namespace Orbis {
namespace {

/// Lays its graphic around the selected object while keys or a gamepad lead.
class FocusRing final : public Component {
public:
    static void Describe(TypeBuilder<FocusRing>& type)
    {
        type.Name("Tests.FocusRing");
        type.Base<Component>();
    }

private:
    void OnCreated() override { CanvasSystem::Current().LaidOut.Subscribe(*this, &FocusRing::Follow); }

    void Follow()
    {
        const ObjectRef<EventSystem> events = EventSystem::Current();
        const Rectangle* target
            = events && events->IsNavigating() && events->Selected() ? Rectangle::Of(*events->Selected()) : nullptr;
        // The ring lies over all masks, and must not follow a row out of its list.
        const bool isShown = target && Raycaster::IsTouchable(*target);
        Owner().Find<Graphic>()->SetEnabled(isShown);
        if (!isShown)
            return;
        const Vector2 low = Owner().Parent()->ToLocal(target->WorldCorners()[0]);
        const Vector2 high = Owner().Parent()->ToLocal(target->WorldCorners()[2]);
        Rectangle::Require(Owner()).Put(Vector2{0.5f}, (low + high) / 2.f, high - low + 6.f);
    }
};

LIST_TYPE(FocusRing);

} // namespace
} // namespace Orbis
