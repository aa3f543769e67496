#include "engine/animation/CanvasTweens.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Rectangle.h"
#include "engine/objects/Clone.h"
#include "tests/scenes/Steps.h"

namespace Orbis {
namespace {

class MasksSteps final : public Steps {
public:
    static void Describe(TypeBuilder<MasksSteps>& type)
    {
        type.Name("Tests.MasksSteps");
        type.Base<Steps>();
    }

private:
    static bool IsTouchable(const SceneObject& object)
    {
        const Rectangle& place = *Rectangle::Of(object);
        const CanvasHit hit = Raycaster::TopmostAt(place.LocalToScreen(place.Area().Middle()));
        return hit && object.Holds(*hit.Object);
    }

    Task<> Play() override
    {
        SceneObject& list = At("Page/Cards/List/Stage/Content");
        for (int i = 0; i < 7; i++)
            Clone(list.Child(0), &list);

        co_await Step("the list scrolls");
        Expect(IsTouchable(list.Child(0)) && !IsTouchable(list.Child(4)), "only rows in the window take touches");
        Rectangle& content = *Rectangle::Of(list);
        TweenAnchoredPosition(content, {0, 165}, 0.8f);
        co_await WaitUntil([&] { return content.AnchoredPosition().y >= 165; }, "the list has moved");
        Expect(!IsTouchable(list.Child(0)) && IsTouchable(list.Child(4)), "now others do");
    }
};

RUNNABLE_SCENE_TYPES(MasksSteps);

} // namespace
} // namespace Orbis
