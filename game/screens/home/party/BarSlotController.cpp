/*
 * Shows one party member in the bar and animates the difference between the last slot and the new
 * one. Shown holds the member on display and is null when the place is empty; updating, leaving
 * and opening the profile all depend on it. Init hides the object until a first slot arrives.
 */
#include "game/screens/home/party/BarSlotController.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/SourceScene.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/screens/SourceElements.h"
#include "game/screens/profile/ProfileSceneData.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/ProfileIconController.h"

namespace Kwex::Valdor {

void BarSlotController::Describe(TypeBuilder<BarSlotController>& type)
{
    type.Name("Kwex.Valdor.Controller.Home.BarSlotController");
    type.Base<Component>();
    type.Required("ProfileIcon", &BarSlotController::ProfileIcon);
    type.Required("ProfileButton", &BarSlotController::ProfileButton);
    type.Required("SlotKinomator", &BarSlotController::SlotKinomator);
    type.Required("LeaderStateKinomator", &BarSlotController::LeaderStateKinomator);
    type.Required("ReadyStateKinomator", &BarSlotController::ReadyStateKinomator);
    type.Required("LayoutChangerReadyTag", &BarSlotController::LayoutChangerReadyTag);
}
LIST_TYPE(BarSlotController);

void BarSlotController::Init()
{
    ProfileButton->SetClick([this] { OpenProfile(); });
    Owner().SetActive(false);
}

void BarSlotController::UpdateSlot(const Ref<PartySlot>& slot)
{
    if (!slot)
        return Leave();
    // Worked out before Shown is replaced below. If B takes A's place in one update, the slot
    // counts as new and plays B's intro, without an outro for A.
    const bool isNew = !Shown || !Shown->Player->IsSelf(*slot->Player);
    const Ref<PartySlot> before = std::exchange(Shown, slot);
    Owner().SetActive(true);
    ProfileIcon->SetImage(*slot->Profile);
    if (isNew)
        SlotKinomator->PlayAnimation(KinomationPreset::Intro);
    // The old slot is null when nobody was shown, but isNew is then true and the check stops
    // before reading it. A member going from waiting to ready changes the tag; an update with the
    // same state plays nothing.
    if (isNew || before->Ready != slot->Ready) {
        LayoutChangerReadyTag->ChangeTo(slot->Ready ? "Ready" : "Waiting");
        ReadyStateKinomator->PlayAnimation(KinomationPreset::Action);
    }
    if (isNew || before->Leader != slot->Leader)
        LeaderStateKinomator->PlayAnimation(slot->Leader ? KinomationPreset::Intro : KinomationPreset::Outro);
}

void BarSlotController::Leave()
{
    // Clears Shown and learns whether anyone was there in one step, so repeated empty updates
    // don't restart the outro.
    if (!std::exchange(Shown, nullptr))
        return;
    SlotKinomator->PlayAnimation(KinomationPreset::Outro, *this, [this] {
        if (!Shown) // another member may have come meanwhile
            Owner().SetActive(false);
    });
}

void BarSlotController::SetInteractive(bool enable)
{
    ProfileButton->SetInteractable(enable);
}

void BarSlotController::OpenProfile() const
{
    // During the outro the button is still on screen while Shown is already null, so a click then
    // does nothing.
    if (!Shown)
        return;
    const auto profile = MakeRef<ProfileSceneData>(Shown->Player->Id, ProfileAnalyticsSourceElement::PartyBar, SourceScene::Home);
    GetManager<SceneManager>()->OpenOverlay(profile).Forget();
}

} // namespace Kwex::Valdor
