#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

namespace Orbis {
class AudioClip;
class CanvasGroup;
class Rectangle;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

/// One milestone of the daily medal bar. Only one with a cloud drop is seen.
class DailyMedalItemController final : public Component {
public:
    static void Describe(TypeBuilder<DailyMedalItemController>& type);

    /// `place` is a share of the bar's width.
    void Init(float place, bool hasCloudDrop, bool isFinalMilestone);
    void TryOpenCloudDropLayout();
    void TryHighlightCloudDrop();
    void SetCloseCloudDropLayout();

    bool IsOpen() const { return IsTaken; }

private:
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<Orbis::CanvasGroup> CanvasGroup;
    ObjectRef<KinomatorBase> Kinomator;
    ObjectRef<SceneObject> Marker;
    ObjectRef<SceneObject> Arrow;
    ObjectRef<Rectangle> Cloud;
    AssetRef<AudioClip> SfxMilestoneReached;
    bool HasCloudDrop = false;
    bool IsTaken = false;
};

} // namespace Kwex::Valdor
