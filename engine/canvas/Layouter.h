#pragma once
#include "engine/canvas/LayoutValues.h"
#include "engine/objects/ObjectRef.h"

#include <vector>

namespace Orbis {

class Rectangle;

/// Works off what was marked: widths before heights, and for each the sizes from the deepest up, then the places from the
/// top down. A size that comes out as before ends the climb, so a change costs no more than what it moves.
class Layouter {
public:
    void MarkMeasured(Rectangle& place, int axis);
    void MarkArranged(Rectangle& place, int axis);
    /// Measured and arranged on both axes.
    void MarkWhole(Rectangle& place);
    void MarkResized(Rectangle& place);

    /// Does nothing if called by the layout itself.
    void Run();
    /// Raises `Rectangle::Resized` for what has changed since the last call.
    void TellResized();

    /// What the object's parts ask for now, given what its children asked for last.
    static Sizes Ask(const Rectangle& place, int axis);
    static Sizes LastAsked(const Rectangle& place, int axis);
    static bool IsInGroup(const Rectangle& place);
    static bool IsSizedByGroup(const Rectangle& place, int axis);

    // Counted up, for tests and figures.
    int Measured = 0;
    int Arranged = 0;

private:
    using List = std::vector<ObjectRef<Rectangle>>;
    using ListsByDepth = std::vector<List>;

    static bool Arranges(const Rectangle& place);
    void Enter(ListsByDepth& lists, Rectangle& place);
    void NoteSize(Rectangle& place);
    void RunAxis(int axis);
    void Measure(Rectangle& place, int axis);
    void Arrange(Rectangle& place, int axis);

    ListsByDepth ToMeasure[2];
    ListsByDepth ToArrange[2];
    List Resized;
    List ToTell;
    bool IsMarked = false;
    bool IsRunning = false;
};

} // namespace Orbis
