/*
 * Places one milestone on the bar and switches its cloud between closed and open. IsTaken
 * remembers which of the two is shown, so repeated calls from the bar neither replay the animation
 * nor change the layout again. A highlight leaves that state alone, and the cloud can still be
 * opened after it.
 */
#include "game/widgets/medals/DailyMedalItemController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Rectangle.h"
#include "engine/sound/AudioClip.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"

namespace Kwex::Valdor {

// The last cloud is the larger one, and sits on the bar's end.
static constexpr Vector2 FinalCloudShift{-12, -36};
static constexpr float FinalCloudScale = 1.25f;

void DailyMedalItemController::Describe(TypeBuilder<DailyMedalItemController>& type)
{
    type.Name("Kwex.Valdor.Controller.DailyMedalItemController");
    type.Base<Component>();
    type.Required("LayoutChanger", &DailyMedalItemController::LayoutChanger);
    type.Required("CanvasGroup", &DailyMedalItemController::CanvasGroup);
    type.Required("Kinomator", &DailyMedalItemController::Kinomator);
    type.Required("Marker", &DailyMedalItemController::Marker);
    type.Required("Arrow", &DailyMedalItemController::Arrow);
    type.Required("Cloud", &DailyMedalItemController::Cloud);
    type.Required("SfxMilestoneReached", &DailyMedalItemController::SfxMilestoneReached);
}
LIST_TYPE(DailyMedalItemController);

void DailyMedalItemController::Init(float place, bool hasCloudDrop, bool isFinalMilestone)
{
    Rectangle& rectangle = Rectangle::Require(Owner());
    // Both anchors get the same x, which pins the item to a point along its parent's width; their
    // heights are kept.
    rectangle.SetAnchors({place, rectangle.AnchorMin().y}, {place, rectangle.AnchorMax().y});
    HasCloudDrop = hasCloudDrop;
    IsTaken = false;
    LayoutChanger->ChangeTo("Closed");
    // An item without a drop is made transparent but stays active, and so keeps its position in
    // the bar's pool.
    CanvasGroup->SetAlpha(hasCloudDrop ? 1 : 0);
    Marker->SetActive(!isFinalMilestone);
    Arrow->SetActive(!isFinalMilestone);
    if (isFinalMilestone) {
        Cloud->SetAnchoredPosition(FinalCloudShift);
        Cloud->Owner().SetLocalScale(Vector3(FinalCloudScale));
    }
}

void DailyMedalItemController::TryOpenCloudDropLayout()
{
    // The order of the tests matters: without a drop, IsTaken is never set. Otherwise the exchange
    // marks the cloud as taken and lets only the first call through.
    if (!HasCloudDrop || std::exchange(IsTaken, true))
        return;
    LayoutChanger->ChangeTo("Open");
    Kinomator->PlayAnimation(KinomationPreset::Outro);
}

void DailyMedalItemController::SetCloseCloudDropLayout()
{
    // Only an open cloud is closed, and that makes it ready to be opened again.
    if (std::exchange(IsTaken, false))
        LayoutChanger->ChangeTo("Closed");
}

void DailyMedalItemController::TryHighlightCloudDrop()
{
    // A cloud already open gets neither the animation nor the sound.
    if (!HasCloudDrop || IsTaken)
        return;
    Kinomator->PlayAnimation(KinomationPreset::Action);
    AudioManager::Instance()->PlaySfx(SfxMilestoneReached.Get());
}

} // namespace Kwex::Valdor
