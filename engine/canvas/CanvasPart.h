#pragma once
#include "engine/canvas/LayoutValues.h"
#include "engine/objects/Component.h"

namespace Orbis {

class Rectangle;

/// A component that works on its object's rectangle, and may take part in layout while it is running.
/// Whoever overrides one of the callbacks here calls the base's too.
class CanvasPart : public Component {
public:
    static void Describe(TypeBuilder<CanvasPart>& type);

    /// One that fills the parent is added where the object has none.
    Rectangle& Place() const;

    /// What it asks for. Widths are settled for the whole canvas before heights are measured.
    virtual Sizes Measure(int /*axis*/) { return {}; }
    /// Of each value that several parts of an object name, the highest priority counts, and among equals the largest.
    virtual int LayoutPriority() const { return 0; }
    /// Whether another width can ask for another height.
    virtual bool HeightFollowsWidth() const { return false; }
    /// Takes the object out of its parent's layout group.
    virtual bool IgnoresLayout() const { return false; }

    /// What `Measure` says may have changed.
    void MarkLayout();

protected:
    /// Whether it writes sizes or places in `Arrange`: a fitter its own, a group the children's.
    enum class Arranging { Nothing, Itself, Children };
    virtual Arranging Arranges() const { return Arranging::Nothing; }
    virtual void Arrange(int /*axis*/) {}

    void OnMembersChanged() override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

    /// Null unless both this part and its rectangle run. Nothing needs a mark then: starting to run marks everything.
    Rectangle* RunningPlace() const;

    /// Writes a member that the layout reads.
    template <class T>
    void SetForLayout(T& member, const T& value)
    {
        if (member == value)
            return;
        member = value;
        MarkWholeLayout();
    }

private:
    friend class Layouter;
    friend class Rectangle;

    void MarkWholeLayout();
};

} // namespace Orbis
