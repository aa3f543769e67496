#pragma once
#include "engine/base/Rect.h"
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// Keeps its rectangle clear of notches and round corners, once when it starts. A full option sets the rectangle's margins;
/// a one-sided one adds to what is there, with each update again.
class SafeArea final : public Component {
public:
    enum class VerticalOptions { FullHeight, TopOnly, BottomOnly, None };
    enum class HorizontalOptions { FullWidth, LeftOnly, RightOnly, None };

    /// How one side makes room.
    enum class BehaviourOptions { ScaleDown, Move, ScaleUp };

    static void Describe(TypeBuilder<SafeArea>& type);

    void ForceUpdate();

    /// An influence outside 0 to 1 leaves the one before.
    void Config(VerticalOptions verticalOption, BehaviourOptions verticalBehaviour, float verticalInfluence,
        HorizontalOptions horizontalOption, BehaviourOptions horizontalBehaviour, float horizontalInfluence, bool update = false);

    /// Stretches the rectangle over its parent on these axes.
    void FixRectTransform(bool verticalFull, bool horizontalFull);

    /// The insets in pixels, in the order bottom, top, left, right: the rectangle only carries them.
    Rect GetDistanceRaw() const;

    /// The insets in canvas units, in the order bottom, left, top, right.
    Rect GetDistanceWithRatio() const;

    VerticalOptions VerticalOption = VerticalOptions::None;
    BehaviourOptions VerticalBehaviour = BehaviourOptions::ScaleDown;
    float VerticalInfluence = 1;
    HorizontalOptions HorizontalOption = HorizontalOptions::None;
    BehaviourOptions HorizontalBehaviour = BehaviourOptions::ScaleDown;
    float HorizontalInfluence = 1;

private:
    /// At the left and bottom, and at the right and top.
    struct Insets {
        Vector2 Low;
        Vector2 High;
    };

    void OnStarted() override { ForceUpdate(); }
    Insets InPixels() const;
    Insets InUnits() const;
};

void Describe(TypeBuilder<SafeArea::VerticalOptions>& type);
void Describe(TypeBuilder<SafeArea::HorizontalOptions>& type);
void Describe(TypeBuilder<SafeArea::BehaviourOptions>& type);

} // namespace Kwex::Tamber
