#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <functional>

namespace Orbis {
class CanvasGroup;
class Image;
class Sprite;
} // namespace Orbis

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

/// One picture of the strip.
class MatchRouletteItemController final : public Component {
public:
    static void Describe(TypeBuilder<MatchRouletteItemController>& type);

    void SetAlpha(float alpha);
    void SetMiniGameImage(Ref<Sprite> picture);
    void PlayHighlightAnimation(std::function<void()> onCompleted);

private:
    ObjectRef<Image> GameImage;
    ObjectRef<CanvasGroup> Cg;
    ObjectRef<KinomatorBase> Kinomator;
};

} // namespace Kwex::Valdor
