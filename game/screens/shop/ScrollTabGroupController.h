#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/shop/Products.h"
#include "game/screens/shop/ShopSceneData.h"

#include <optional>

namespace Orbis {
class Rectangle;
class ScrollView;
} // namespace Orbis

namespace Kwex::Valdor {

class Config;
class ScrollTabController;
class ScrollTabGroupView;

/// Keeps the tabs and the shop's list in step, and turns the list: it runs sideways on a wide screen, and down an upright one.
class ScrollTabGroupController final : public Component {
public:
    static void Describe(TypeBuilder<ScrollTabGroupController>& type);

    /// Once the cards are there. A section without any goes, and its tab with it.
    void Init(const ProductList& catalogue, const Config& config, ShopInitTab initTab);

private:
    /// Along the list, from its left or upper end.
    struct Stretch {
        float Start = 0;
        float Length = 0;
    };

    void OnStarted() override;
    void FollowScreenShape();
    int ListAxis() const;
    Stretch StretchOf(const Rectangle& section) const;
    float GetScrollValue(const Rectangle& section) const;
    void UpdateFocusedTab();
    void MarkFree(ShopCategory category, bool isFree) const;
    void GoTo(const Rectangle& target);

    ObjectRef<Rectangle> SafeArea;
    ObjectRef<Orbis::ScrollView> ScrollView;
    std::vector<ObjectRef<ScrollTabController>> ScrollTabs;
    ObjectRef<Valdor::ScrollTabGroupView> ScrollTabGroupView;
    ObjectRef<Rectangle> CardsTab;
    ObjectRef<Rectangle> AbilitySlotTab;
    ObjectRef<ScrollTabController> FocusedTab;
    std::optional<bool> WasUpright;
};

} // namespace Kwex::Valdor
