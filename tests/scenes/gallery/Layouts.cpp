/*
 * Changes the content of a fitted box, a row and a grid, and checks that each layout follows.
 * Every step has the same order: note what is needed from before, change the content, call
 * LayOutNow, then compare, since sizes and positions are read in the same frame.
 */
#include "engine/canvas/LinearGroup.h"
#include "engine/canvas/Rectangle.h"
#include "engine/objects/Clone.h"
#include "engine/text/Label.h"
#include "tests/scenes/Steps.h"

namespace Orbis {
namespace {

class LayoutsSteps final : public Steps {
public:
    static void Describe(TypeBuilder<LayoutsSteps>& type)
    {
        type.Name("Tests.LayoutsSteps");
        type.Base<Steps>();
    }

private:
    Task<> Play() override
    {
        co_await Step("the bubble grows with its text");
        const Rectangle& bubble = At<Rectangle>("Page/Cards/Fitted/Stage/Bubble");
        // Kept as a number, because bubble is a reference and its size will have changed by the
        // time of the check.
        const float oneLine = bubble.Size().y;
        At<Label>("Page/Cards/Fitted/Stage/Bubble/Words").SetText("A longer text takes more lines, and the box follows.");
        bubble.LayOutNow();
        Expect(bubble.Size().y > oneLine + 50, "it has three lines or more");

        co_await Step("the row gets a tile and turns round");
        SceneObject& row = At("Page/Cards/Row/Stage");
        SceneObject& added = Clone(row.Child(0), &row);
        added.Find<Label>()->SetText("4");
        row.Find<HorizontalGroup>()->SetReversed(true);
        Rectangle::Of(row)->LayOutNow();
        // The clone comes last among the children, so the reversed row puts it at the left end.
        Expect(added.LocalPosition().x < row.Child(2).LocalPosition().x, "the new tile is first");

        co_await Step("the grid closes a gap");
        SceneObject& grid = At("Page/Cards/Grid/Stage");
        const Vector3 gap = grid.Child(1).LocalPosition();
        grid.Child(1).Destroy();
        Rectangle::Of(grid)->LayOutNow();
        // Index 1 now means the tile that came after the destroyed one. It must stand exactly
        // where that one stood, hence the position copied beforehand.
        Expect(grid.Child(1).LocalPosition().x == gap.x, "the next tile has moved up");
    }
};

LIST_TYPE(LayoutsSteps);

} // namespace
} // namespace Orbis
