/*
 * Fills a masked list with named portraits and checks that rows outside the window take no
 * touches. OnCreated clones the rows before Play scrolls the content, and the same two rows are
 * tested before and after, with opposite results.
 */
#include "engine/animation/CanvasTweens.h"
#include "engine/assets/Assets.h"
#include "engine/base/Text.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Sprite.h"
#include "engine/objects/Clone.h"
#include "engine/text/Label.h"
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
    static bool IsTouchable(const SceneObject& object) { return Raycaster::IsTouchable(*Rectangle::Of(object)); }

    SceneObject& List() const { return At("Page/Cards/List/Stage/Content"); }

    void OnCreated() override
    {
        for (const std::string name : {"Tom", "Mia", "Kai", "Zoe", "Ben", "Ida"}) {
            // The first row is the pattern and stays in the list as row 0, so the six clones
            // follow after it.
            SceneObject& row = Clone(List().Child(0), &List());
            row.At("Name").Find<Label>()->SetText(name);
            // The file is named after the person in lower case: "Tom" loads "toys/h_tom".
            row.At("Portrait/Face").Find<Image>()->SetSprite(Assets::Current().Load<Sprite>("toys/h_" + ToLowerAscii(name)));
        }
    }

    Task<> Play() override
    {
        SceneObject& list = List();
        co_await Step("the list scrolls");
        Expect(IsTouchable(list.Child(0)) && !IsTouchable(list.Child(4)), "only rows in the window take touches");
        Rectangle& content = *Rectangle::Of(list);
        // A growing y moves the content upwards: row 0 leaves through the top of the window while
        // row 4 comes in from below.
        TweenAnchoredPosition(content, {0, 165}, 0.8f);
        // The tween runs on by itself, so the step waits for the position it leads to.
        co_await WaitUntil([&] { return content.AnchoredPosition().y >= 165; }, "the list has moved");
        Expect(!IsTouchable(list.Child(0)) && IsTouchable(list.Child(4)), "now others do");
    }
};

LIST_TYPE(MasksSteps);

} // namespace
} // namespace Orbis
