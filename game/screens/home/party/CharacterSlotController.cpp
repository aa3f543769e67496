#include "game/screens/home/party/CharacterSlotController.h"

#include "framework/application/Lookups.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/SourceScene.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/pawns/characters/CharacterParty.h"
#include "game/screens/SourceElements.h"
#include "game/screens/TryLoadLook.h"
#include "game/screens/WorldPin.h"
#include "game/screens/party/PartyPlayerInfoController.h"
#include "game/screens/party/PartySceneData.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void CharacterSlotController::Describe(TypeBuilder<CharacterSlotController>& type)
{
    type.Name("Kwex.Valdor.Controller.Home.CharacterSlotController");
    type.Base<Component>();
    type.Required("FilledSlotContainer", &CharacterSlotController::FilledSlotContainer);
    type.Required("EmptySlotContainer", &CharacterSlotController::EmptySlotContainer);
    type.Required("PlayerInfoController", &CharacterSlotController::PlayerInfoController);
    type.Member("Character", &CharacterSlotController::Character);
    type.Required("ClickableArea", &CharacterSlotController::ClickableArea);
    type.Required("InviteButton", &CharacterSlotController::InviteButton);
    type.Required("LeaderBadgeKinomator", &CharacterSlotController::LeaderBadgeKinomator);
    type.Required("Pin", &CharacterSlotController::Pin);
}
LIST_TYPE(CharacterSlotController);

void CharacterSlotController::Init()
{
    PlayerInfoController->Init(/*showingInHome=*/true);
    ClickableArea->SetClick([this] { Character->DoJoke(); });
    InviteButton->SetClick([] {
        const auto party = MakeRef<PartySceneData>(PartyAnalyticsSourceElement::AddButton, SourceScene::Home);
        GetManager<SceneManager>()->OpenOverlay(party, /*withVisibleOverlay=*/false).Forget();
    });
    Character->Init();
    Pin->PinTo(Character->Owner().Position());
}

void CharacterSlotController::UpdateSlot(const Ref<PartySlot>& slot, const Ref<PartySlot>& localPlayer)
{
    FilledSlotContainer->SetActive(true); // also for a card on its way out
    ClickableArea->SetActive(bool(slot));
    EmptySlotContainer->SetActive(!slot);
    PlayerInfoController->UpdateSlot(slot, localPlayer);
    if (!slot)
        return SetEmpty(*localPlayer);
    if (slot == localPlayer && (!Shown || Shown->Leader != slot->Leader))
        LeaderBadgeKinomator->PlayAnimation(slot->Leader ? KinomationPreset::Intro : KinomationPreset::Outro);
    Shown = slot;
    ShowCharacter().Forget();
}

Task<> CharacterSlotController::ShowCharacter()
{
    const bool stands = co_await TryLoadLook(Character, Shown->Custom);
    if (stands && Shown) // by now that may be a later update's
        Character->SetReady(Shown->Ready);
}

void CharacterSlotController::SetEmpty(const PartySlot& localPlayer)
{
    if (std::exchange(Shown, nullptr))
        Character->Unload();
    InviteButton->SetInteractable(!localPlayer.Ready);
}

void CharacterSlotController::TrySetPartyButtonInteractive(bool enable)
{
    InviteButton->SetInteractable(enable);
}

} // namespace Kwex::Valdor
