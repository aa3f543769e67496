/*
 * Drives two recycling lists with fingers, mouse, wheel and gamepad. NumberedItems hands itself to
 * the list on its own object as the source, and fills a cell whenever the list asks for an index.
 * ListsSteps moves the lists and waits for them to rest before it looks at which rows show. The
 * count of live cells, taken at the start, must be the same at the end, however far the rows have
 * travelled.
 */
#include "engine/input/EventSystem.h"
#include "engine/input/Hand.h"
#include "engine/text/Icon.h"
#include "engine/text/Label.h"
#include "engine/widgets/RecyclingList.h"
#include "engine/widgets/ScrollView.h"
#include "tests/scenes/Steps.h"

#include <fmt/format.h>

namespace Orbis {
namespace {

class NumberedItems final : public Component, public IListSource {
public:
    static void Describe(TypeBuilder<NumberedItems>& type)
    {
        type.Name("Tests.NumberedItems");
        type.Base<Component>();
        type.Required("Caption", &NumberedItems::Caption);
    }

    int GetItemCount() const override { return 300; }

    // Cells are reused for other indices, so everything that depends on the index must be set here
    // each time. Icons repeat after seven, so index 7 shows the crown of index 0 again.
    void SetCell(SceneObject& cell, int index) override
    {
        static constexpr std::array icons{"crown", "rocket-launch", "cat", "ghost", "pizza", "bird", "gift"};
        cell.At("Icon").Find<Icon>()->SetName(icons[std::size_t(index) % icons.size()]);
        // The pattern comes from the scene and is known only at run time, hence fmt::runtime; a
        // malformed one throws when the cell is filled. Captions count from 1, indices from 0.
        cell.At("Text").Find<Label>()->SetText(fmt::format(fmt::runtime(Caption), index + 1));
    }

private:
    void OnStarted() override { Owner().Find<RecyclingList>()->Initialize(*this); }

    std::string Caption;
};

class ListsSteps final : public Steps {
public:
    static void Describe(TypeBuilder<ListsSteps>& type)
    {
        type.Name("Tests.ListsSteps");
        type.Base<Steps>();
    }

private:
    RecyclingList& Rows() const { return At<RecyclingList>("Page/Panels/First/Rows"); }
    RecyclingList& Cards() const { return At<RecyclingList>("Page/Panels/Second/Cards"); }
    // The place is given in shares of the list's rectangle, with y counted from below.
    static Vector2 On(const Component& list, float x, float y) { return Hand::PointOf(list.Owner(), {x, y}); }

    Task<> ComeToRest()
    {
        return WaitUntil([this] { return !Rows().View().IsMoving() && !Cards().View().IsMoving(); }, "the lists rest");
    }

    Task<> Play() override
    {
        co_await Step("two fingers swipe two lists at once");
        const int cells = Rows().LiveCellCount();
        // The task is kept and awaited only after the other swipe, so that the two run side by
        // side. Finger 1 is named here to keep it apart from the finger of the second swipe.
        const Task<> other = Hand::Swipe(On(Cards(), 0.9f, 0.5f), On(Cards(), 0.2f, 0.5f), 0.2, 1);
        co_await Hand::Swipe(On(Rows(), 0.5f, 0.1f), On(Rows(), 0.5f, 0.9f));
        co_await other;
        co_await ComeToRest();
        Expect(!Rows().IsIndexVisible(5) && !Cards().IsIndexVisible(3), "both glide further than the fingers went");

        co_await Step("the mouse drags the bar to the end, and turns the wheel");
        const SceneObject& bar = At("Page/Panels/First/Rows/Bar");
        co_await Hand::Drag(Hand::PointOf(bar, {0.5f, 0.9f}), Hand::PointOf(bar, {0.5f, 0}), 1, MouseId);
        Expect(Rows().IsIndexVisible(299), "the last row shows");
        co_await Hand::TurnWheel(On(Rows(), 0.5f, 0.5f), 3);
        co_await ComeToRest();
        Expect(!Rows().IsIndexVisible(299), "the wheel has gone back up");

        co_await Step("the gamepad walks down the rows");
        Cards().ScrollToIndex(149);
        // Row 100 must have a live cell before CellOf can give one to tap. The tap makes it the
        // selected row, from which the gamepad sets out.
        Rows().SnapToIndex(100);
        co_await Hand::Tap(Rows().CellOf(100));
        for (int i = 0; i < 12; i++) {
            co_await Hand::Push(Control::PadDown);
            co_await RealSeconds(0.1);
        }
        co_await ComeToRest();
        // 100 and twelve pushes make 112. The list must have scrolled along, as the selected row
        // has to be visible too.
        Expect(EventSystem::Current()->Selected() == Rows().CellOf(112) && Rows().IsIndexVisible(112), "twelve rows further");
        Expect(Rows().LiveCellCount() == cells, "as many cells as at the start");
    }
};

LIST_TYPE(ListsSteps, NumberedItems);

} // namespace
} // namespace Orbis
