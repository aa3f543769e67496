#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"

namespace Orbis {

class Rectangle;
class ScrollView;

/// Knows the items of a recycling list. A component.
class IListSource {
public:
    virtual ~IListSource() = default;
    virtual int GetItemCount() const = 0;
    /// Makes the cell show the item. It may have shown another before.
    virtual void SetCell(SceneObject& cell, int index) = 0;
    /// Once for each SetCell, before the cell is filled again or dropped: the time to let go of what it has loaded.
    /// It must leave the list alone.
    virtual void TakeDownCell(SceneObject&) {}
};

/// A row or column of any length with only as many cells as are in view, beside the ScrollView that moves it. Cells are clones
/// of `Cell`, an inactive object, or of the template `CellTemplate`, and as long as that is. The list sizes the content
/// along its axis and leaves other children of it alone.
class RecyclingList : public Component {
public:
    static void Describe(TypeBuilder<RecyclingList>& type);

    /// Fills the cells that are in view.
    void Initialize(ObjectRef<IListSource> source);
    /// Asks again for the count and for all items in view.
    void Reload();
    /// Destroys the cells and forgets the source.
    void TakeDown();

    /// Its `Scrolled` tells of every move.
    ScrollView& View() const;

    /// These centre the item as far as the ends allow. The count itself is an index too: what follows the last item.
    void SnapToIndex(int index);
    void ScrollToIndex(int index);
    /// The content's anchored position along the axis that does so: negative in a row, positive in a column.
    float GetTargetCenteredPosition(int index) const;
    /// Whether any part of the item is in view.
    bool IsIndexVisible(int index) const;
    void StopMovement();

    /// Absent while no cell shows the item.
    ObjectRef<SceneObject> CellOf(int index) const;
    int LiveCellCount() const { return int(Cells.size()); }

    // Room along the axis; read by Initialize and Reload.
    float ContentStartMargin = 0;
    float ContentEndMargin = 0;
    float Spacing = 0;

private:
    struct LiveCell {
        ObjectRef<SceneObject> Object;
        int Index = -1; // none while it waits to be filled again
        bool IsFilled = false;
    };

    void OnLateUpdate() override;
    int Axis() const;
    const SceneObject& Pattern() const;
    float StartOf(int index) const { return ContentStartMargin + float(index) * (CellLength + Spacing); }
    float CentredOffset(int index) const;
    void FillCells();
    void Show(std::size_t slot, int index);
    static void Drop(const LiveCell& cell, ObjectRef<IListSource> source);

    ObjectRef<SceneObject> Cell;
    AssetRef<SceneObject> CellTemplate;

    ObjectRef<IListSource> Source;
    std::vector<LiveCell> Cells; // item i is in cell i modulo their number
    int Count = 0;
    float CellLength = 0;
};

} // namespace Orbis
