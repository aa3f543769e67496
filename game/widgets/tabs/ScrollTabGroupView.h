#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class ScrollView;
}

namespace Kwex::Valdor {

/// Glides a list to the section of a tab.
class ScrollTabGroupView final : public Component {
public:
    static void Describe(TypeBuilder<ScrollTabGroupView>& type);

    /// To a place from 0, its left or lower end, to 1.
    void MoveTab(ScrollView& scrollView, float place);

private:
    Tween Glide;
};

} // namespace Kwex::Valdor
