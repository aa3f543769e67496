#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class ScrollView;
}

namespace Kwex::Valdor {

class RankingEventPlayerView;

/// Keeps the own row in view: a twin of it is pinned to the edge that the row left the list by.
class RankingPinnedRow final : public Component {
public:
    static void Describe(TypeBuilder<RankingPinnedRow>& type);

    /// The row's index, and the height that all rows of the list have.
    void Follow(ObjectRef<ScrollView> list, int index, float rowHeight);

    ObjectRef<RankingEventPlayerView> FixedRow;

private:
    enum class Pin { None, Top, Bottom };

    void PlayerScrollChanged();
    void UpdateFixLocalPlayerPosition(float edge);

    ObjectRef<ScrollView> List;
    float RowTop = 0;
    float RowHeight = 0;
    Pin Pinned = Pin::None;
    Tween PinSlide;
};

} // namespace Kwex::Valdor
