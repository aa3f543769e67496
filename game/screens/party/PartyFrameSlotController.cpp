/*
 * Keeps a member's card and the empty well behind it in opposite states. UpdateSlot only informs
 * the card; the card's intro and outro events then drive the well, so Init must subscribe before
 * the first update.
 */
#include "game/screens/party/PartyFrameSlotController.h"

#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/screens/party/PartyPlayerInfoController.h"

namespace Kwex::Valdor {

void PartyFrameSlotController::Describe(TypeBuilder<PartyFrameSlotController>& type)
{
    type.Name("Kwex.Valdor.Controller.PartyFrameSlotController");
    type.Base<Component>();
    type.Required("Card", &PartyFrameSlotController::Card);
    type.Required("EmptySlot", &PartyFrameSlotController::EmptySlot);
}
LIST_TYPE(PartyFrameSlotController);

void PartyFrameSlotController::Init()
{
    Card->Init(/*showingInHome=*/false);
    // The two motions are mirrored: a card coming in sends the well out, and a card leaving brings
    // it back.
    Card->OnPlayIntro.Subscribe(*this, [this] { EmptySlot->PlayAnimation(KinomationPreset::Outro); });
    Card->OnPlayOutro.Subscribe(*this, [this] { EmptySlot->PlayAnimation(KinomationPreset::Intro); });
}

void PartyFrameSlotController::UpdateSlot(const Ref<PartySlot>& slot, const Ref<PartySlot>& localPlayer)
{
    Card->UpdateSlot(slot, localPlayer);
}

} // namespace Kwex::Valdor
