#pragma once
#include "engine/canvas/CanvasPart.h"

namespace Orbis {

/// Places the active children of its object, except those that ignore layout. A child that is only moved, as by a tween,
/// stays where it is put until the group has another reason to lay out.
class LayoutGroup : public CanvasPart {
public:
    static void Describe(TypeBuilder<LayoutGroup>& type);

    const Edges& Padding() const { return Inset; }
    void SetPadding(const Edges& padding) { SetForLayout(Inset, padding); }

    /// Where the children stand in room to spare.
    Alignment ChildAlignment() const { return Aligned; }
    void SetChildAlignment(Alignment alignment) { SetForLayout(Aligned, alignment); }

    /// What the group itself would like to be, after laying out, whatever the object's other parts say.
    Vector2 PreferredSize();

    /// Whether it writes its children's sizes, or only reads them.
    virtual bool ControlsSize(int axis) const = 0;
    virtual bool ReadsScale() const { return false; }

protected:
    Arranging Arranges() const final { return Arranging::Children; }
    void OnEnabled() override;
    void OnDisabled() override;

    /// The children that count, in order. Valid until the next call.
    std::vector<Rectangle*>& Members();
    /// What a child asked for when it was last measured.
    static Sizes AskedBy(const Rectangle& child, int axis);

private:
    Edges Inset;
    Alignment Aligned = Alignment::UpperLeft;
    std::vector<Rectangle*> Gathered;
};

} // namespace Orbis
