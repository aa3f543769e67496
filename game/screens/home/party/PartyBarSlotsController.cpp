#include "engine/assets/AssetRef.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/AudioClip.h"
#include "framework/application/Lookups.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/scenes/SceneManager.h"
#include "game/Valdor.h"
#include "game/audio/AudioManager.h"
#include "game/domain/SourceScene.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/screens/SourceElements.h"
#include "game/screens/home/party/BarSlotController.h"
#include "game/screens/home/party/BasePartyUpdatableController.h"
#include "game/screens/party/PartySceneData.h"
#include "game/widgets/ButtonController.h"

#include <algorithm>
#include <vector>

namespace Kwex::Valdor {

/// The whole party as a row of avatars, the leader first; from three members on.
class PartyBarSlotsController final : public BasePartyUpdatableController {
public:
    static void Describe(TypeBuilder<PartyBarSlotsController>& type);

    void Init() override;
    void EnableComponents(bool enable) override;
    void UpdateInternalData(const PartyUpdate& partyUpdate) override;

private:
    void ShowBar(bool show);
    void Seat(const std::vector<Ref<PartySlot>>& members);

    ObjectRef<ButtonController> AddPlayerButton;
    ObjectRef<KinomatorBase> AddPlayerKinomator;
    ObjectRef<KinomatorBase> RemovePlayerKinomator;
    ObjectRef<KinomatorBase> BarKinomator;
    ObjectRef<BarSlotController> LeaderSlot;
    AssetRef<AudioClip> SfxPartyEntry;
    AssetRef<AudioClip> SfxPartyExit;

    std::vector<ObjectRef<BarSlotController>> OtherSlots;
    bool Showing = false;
};

void PartyBarSlotsController::Describe(TypeBuilder<PartyBarSlotsController>& type)
{
    type.Name("Kwex.Valdor.Controller.Home.PartyBarSlotsController");
    type.Base<BasePartyUpdatableController>();
    type.Required("AddPlayerButton", &PartyBarSlotsController::AddPlayerButton);
    type.Required("AddPlayerKinomator", &PartyBarSlotsController::AddPlayerKinomator);
    type.Required("RemovePlayerKinomator", &PartyBarSlotsController::RemovePlayerKinomator);
    type.Required("BarKinomator", &PartyBarSlotsController::BarKinomator);
    type.Required("LeaderSlot", &PartyBarSlotsController::LeaderSlot);
    type.Required("SfxPartyEntry", &PartyBarSlotsController::SfxPartyEntry);
    type.Required("SfxPartyExit", &PartyBarSlotsController::SfxPartyExit);
}
LIST_TYPE(PartyBarSlotsController);

void PartyBarSlotsController::Init()
{
    AddPlayerButton->SetClick([] {
        const auto party = MakeRef<PartySceneData>(PartyAnalyticsSourceElement::AddButtonOnBar, SourceScene::Home);
        GetManager<SceneManager>()->OpenOverlay(party).Forget();
    });
    OtherSlots = Owner().FindAllBelow<BarSlotController>(Inactive::Include);
    for (const auto& slot : OtherSlots)
        slot->Init();
    std::erase(OtherSlots, LeaderSlot);
}

void PartyBarSlotsController::EnableComponents(bool enable)
{
    AddPlayerButton->SetInteractable(enable);
    LeaderSlot->SetInteractive(enable);
    for (const auto& slot : OtherSlots)
        slot->SetInteractive(enable);
}

void PartyBarSlotsController::UpdateInternalData(const PartyUpdate& partyUpdate)
{
    using enum PartyUpdateEvent;
    ShowBar(partyUpdate.Slots.size() > 2); // whatever the event: home may just have come back
    if (!Showing)
        return;
    AddPlayerButton->SetActive(!partyUpdate.Full);
    Seat(partyUpdate.Slots);

    const PartyUpdateEvent event = partyUpdate.PartyUpdateEvent;
    if (event == Left || event == PlayerLeft) {
        RemovePlayerKinomator->PlayAnimation(KinomationPreset::Action);
        AudioManager::Instance()->PlaySfx(SfxPartyExit.Get());
    } else if (event == PlayerJoined) {
        AddPlayerKinomator->PlayAnimation(KinomationPreset::Action);
        AudioManager::Instance()->PlaySfx(SfxPartyEntry.Get());
    }
}

void PartyBarSlotsController::ShowBar(bool show)
{
    if (std::exchange(Showing, show) != show)
        BarKinomator->PlayAnimation(show ? KinomationPreset::Intro : KinomationPreset::Outro);
}

void PartyBarSlotsController::Seat(const std::vector<Ref<PartySlot>>& members)
{
    const auto leading = std::ranges::find_if(members, [](const auto& member) { return member->Leader; });
    const Ref<PartySlot> leader = leading != members.end() ? *leading : nullptr;
    std::vector<Ref<PartySlot>> others = members;
    std::erase(others, leader);
    others.resize(OtherSlots.size());

    LeaderSlot->UpdateSlot(leader);
    for (std::size_t index = 0; index < OtherSlots.size(); index++)
        OtherSlots[index]->UpdateSlot(others[index]);
}

} // namespace Kwex::Valdor
