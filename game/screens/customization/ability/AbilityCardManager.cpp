/*
 * Fills the ability tab with cards and links them to one shared detail window. Init builds the
 * cards from the catalogue, active and passive under separate roots, and then listens for player
 * updates, which go on to the cards and the window. A tap on a card sets up and opens the window
 * along with an overlay; the window's close event and a tap on that overlay both lead to
 * CloseAbilityDetails.
 */
#include "game/screens/customization/ability/AbilityCardManager.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/screens/abilities/AbilityCardView.h"
#include "game/screens/customization/ability/AbilityDetailController.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void AbilityCardManager::Describe(TypeBuilder<AbilityCardManager>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Ability.AbilityCardManager");
    type.Base<Component>();
    type.Required("AbilityActiveContentRoot", &AbilityCardManager::AbilityActiveContentRoot);
    type.Required("AbilityPassiveContentRoot", &AbilityCardManager::AbilityPassiveContentRoot);
    type.Required("AbilityCardTemplate", &AbilityCardManager::AbilityCardTemplate);
    type.Required("AbilityDetailController", &AbilityCardManager::AbilityDetailController);
    type.Required("LockedOverlay", &AbilityCardManager::LockedOverlay);
}
LIST_TYPE(AbilityCardManager);

// Meant to run once: a second call would append another full set of cards to both roots.
void AbilityCardManager::Init()
{
    const Ref<IAbilitiesConfig> catalogue = GetService<IAbilityService>()->Config();
    AddCards(catalogue->GetActiveAbilities(), *AbilityActiveContentRoot);
    AddCards(catalogue->GetPassiveAbilities(), *AbilityPassiveContentRoot);
    AbilityDetailController->OnCloseDetails.Subscribe(*this, &AbilityCardManager::CloseAbilityDetails);
    AbilityDetailController->Init();
    // Brings window and overlay to the same closed state. The window starts out as closed, so no
    // outro plays here.
    CloseAbilityDetails();
    LockedOverlay->SetClick([this] { CloseAbilityDetails(); });
    // Comes last, so that the cards and the window are ready for whatever update follows.
    GetService<IAccountService>()->RegisterListener(Ref(this));
}

void AbilityCardManager::AddCards(const std::vector<Ref<IAbility>>& abilities, SceneObject& root)
{
    for (const Ref<IAbility>& ability : abilities) {
        SceneObject& card = Instantiate(AbilityCardTemplate, &root);
        card.Name = NameOf(ability->AbilityName);
        // The handler copies the reference to the ability, so it doesn't depend on the catalogue's
        // list living on.
        card.Find<ButtonController>()->SetClick([this, ability] { OpenAbilityDetails(ability); });
        Cards.push_back(card.Find<AbilityCardView>());
        Cards.back()->Init(ability);
    }
}

void AbilityCardManager::OpenAbilityDetails(const Ref<IAbility>& ability)
{
    // The player's state is fetched at the tap, not when the card was made, so the window opens
    // with the current level. Setup goes first so that the window doesn't open on the ability
    // shown before.
    AbilityDetailController->Setup(GetService<IAccountService>()->GetAbility(*ability), ability);
    AbilityDetailController->OpenClose(true);
    LockedOverlay->SetActive(true);
}

void AbilityCardManager::CloseAbilityDetails()
{
    AbilityDetailController->OpenClose(false);
    LockedOverlay->SetActive(false);
}

void AbilityCardManager::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    for (const ObjectRef<AbilityCardView>& card : Cards)
        card->OnPlayerUpdated(playerLocal, true);
    AbilityDetailController->OnPlayerUpdated(playerLocal);
}

} // namespace Kwex::Valdor
