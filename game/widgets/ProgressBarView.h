#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Image;
class Label;
class Rectangle;
} // namespace Orbis

namespace Kwex::Valdor {

enum class BarFillType {
    FillAmount, // of the image `Bar`
    AnchorX     // the right anchor of `Rect`
};
void Describe(TypeBuilder<BarFillType>& type);

/// A bar that fills from 0 to 1.
class ProgressBarView final : public Component {
public:
    static void Describe(TypeBuilder<ProgressBarView>& type);

    float Progress() const;
    void SetProgress(float progress);

    /// Takes the place of the running animation, whose task then never completes: wait for the last one only. Cancelled when
    /// the bar is destroyed.
    Task<> AnimateProgress(float progress, float seconds);

private:
    void OnLateUpdate() override;

    BarFillType BarFillingType = BarFillType::FillAmount;
    ObjectRef<Image> Bar;
    ObjectRef<Rectangle> Rect;
    ObjectRef<Label> TextPercentage; // for FillAmount only; may be left out
    Orbis::Tween Tween;
};

} // namespace Kwex::Valdor
