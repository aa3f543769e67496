#pragma once
#include "engine/animation/Ease.h"
#include "engine/animation/Tween.h"
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/match/SessionType.h"

#include <vector>

namespace Orbis {
class AudioClip;
class Rectangle;
} // namespace Orbis

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class GameModesConfigManager;
class MatchRouletteItemController;

/// Slides a strip of the modes' pictures past a pointer, and stops it on the one that the server has drawn.
class MatchRouletteController final : public Component {
public:
    static void Describe(TypeBuilder<MatchRouletteController>& type);

    void PlayRouletteAnimation(SessionType sessionType);

private:
    void OnCreated() override;
    void OnLateUpdate() override;
    void SetRouletteImages(SessionType sessionType);
    void EndAnimation();
    int TargetItemIndex() const;
    float DistanceFromCenter(const MatchRouletteItemController& item) const;

    AssetRef<Valdor::GameModesConfigManager> GameModesConfigManager;
    ObjectRef<Rectangle> ItemRouletteParent;
    ObjectRef<Rectangle> TargetPosition;
    ObjectRef<SceneObject> Center;
    ObjectRef<KinomatorBase> Pointer;     // flicked by each picture
    ObjectRef<KinomatorBase> Celebration; // of the stop
    AssetRef<AudioClip> SfxTick;
    AssetRef<AudioClip> SfxDrawn;
    float Duration = 3;
    float MaxScale = 1;
    float MinScale = 1;
    Ease TweenCurve = Ease::OutCubic;

    std::vector<ObjectRef<MatchRouletteItemController>> RouletteItems;
    ObjectRef<MatchRouletteItemController> UnderPointer;
    float MaxDistance = 0;
    Tween Slide;
};

} // namespace Kwex::Valdor
