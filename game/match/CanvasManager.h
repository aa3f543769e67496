#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class CanvasGroup;
}

namespace Kwex::Valdor {

/// Shows and hides a round's whole display around banners and close-ups.
class CanvasManager final : public Component {
public:
    static void Describe(TypeBuilder<CanvasManager>& type);

    /// At once, and all but the banner.
    void QualificationCanvasHide();
    void CanvasShowHide(bool show, float time);
    /// In place of a fade that is still under way.
    void Fade(float alpha, float time);

    /// Set by the scene while it loads.
    ObjectRef<CanvasGroup> BaseCanvasGroup;
    ObjectRef<CanvasGroup> BannerCanvasGroup;

private:
    void SetTouchable(bool isTouchable);

    Tween Fading;
};

} // namespace Kwex::Valdor
