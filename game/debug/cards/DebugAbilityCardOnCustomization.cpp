/*
 * Fills a fold-out panel on the customization screen with debug controls: for each ability a
 * button that asks for cards and a row for its level. Unfolding reads the ability catalogue, makes
 * objects from the two templates and hands each its ability through Init; folding destroys them. A
 * separate button type locks or unlocks the second slot. Clicks arrive through DebugButton and end
 * in calls to IAbilityService.
 */
#include "engine/assets/Templates.h"
#include "engine/canvas/Image.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/debug/DebugButton.h"
#include "game/debug/round/tuning/DebugAbilityLevel.h"
#include "game/domain/abilities/Ability.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace {

// Asked for at each click, and shown on the button as "+50".
constexpr int CardsOfAnActiveAbility = 50;
constexpr int CardsOfAPassiveAbility = 250;

/// Asks the backend for cards of one ability. The player's push shows them.
class DebugAbilityCardController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugAbilityCardController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.Customization.DebugAbilityCardController");
        type.Base<DebugButton>();
        type.Required("RarityLayout", &DebugAbilityCardController::RarityLayout);
        type.Required("Image", &DebugAbilityCardController::Image);
        type.Required("Number", &DebugAbilityCardController::Number);
        type.Required("AbilityConfigManager", &DebugAbilityCardController::AbilityConfigManager);
    }

    // Has to run before the first click, as the service would otherwise be asked for 0 cards of
    // the Unknown ability. Just the name and quantity are kept; the rest of the ability serves to
    // dress the button here.
    void Init(const Ability& ability, int quantity)
    {
        Name = ability.AbilityName;
        Quantity = quantity;
        // The layout is picked by the rarity's name, so the layouts on the template must be named
        // like the enum's values.
        RarityLayout->ChangeTo(NameOf(ability.Rarity));
        Image->SetSpriteKey(AbilityConfigManager->GetAbilityCard(ability)->Icon.Key);
        Number->SetText(fmt::format("+{}", quantity));
    }

private:
    Task<> OnClickButton() override
    {
        const ServiceResponse response = co_await GetService<IAbilityService>()->DebugGiveMeCards(Name, Quantity);
        // The service reports failure as a value. Throwing turns it into an error that reaches the
        // log, as nothing else here would show it. On success there is nothing more to do.
        if (response.Fail())
            throw InvalidOperationError("Error on Give Cards");
    }

    ObjectRef<DsLayoutChanger> RarityLayout;
    ObjectRef<Orbis::Image> Image;
    ObjectRef<TextController> Number;
    AssetRef<Valdor::AbilityConfigManager> AbilityConfigManager;

    AbilityName Name = AbilityName::Unknown;
    int Quantity = 0;
};
LIST_TYPE(DebugAbilityCardController);

// One type serves for both directions: the Unlock value set on the object decides which.
class DebugAbilitySecondSlot final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugAbilitySecondSlot>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.Customization.DebugAbilitySecondSlot");
        type.Base<DebugButton>();
        type.Required("Unlock", &DebugAbilitySecondSlot::Unlock);
    }

private:
    Task<> OnClickButton() override
    {
        const Ref<IAbilityService> abilities = GetService<IAbilityService>();
        // Just the chosen call is made; the other side of the conditional isn't evaluated.
        co_return Unlock ? abilities->DebugUnlockSecondSlot() : abilities->DebugLockSecondSlot();
    }

    bool Unlock = false;
};
LIST_TYPE(DebugAbilitySecondSlot);

/// Cards and levels of all abilities, on the customization screen.
class DebugAbilityCardOnCustomization final : public Component {
public:
    static void Describe(TypeBuilder<DebugAbilityCardOnCustomization>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.Customization.DebugAbilityCardOnCustomization");
        type.Base<Component>();
        type.Required("CardTemplate", &DebugAbilityCardOnCustomization::CardTemplate);
        type.Required("LevelTemplate", &DebugAbilityCardOnCustomization::LevelTemplate);
        type.Required("FoldButton", &DebugAbilityCardOnCustomization::FoldButton);
        type.Required("Panel", &DebugAbilityCardOnCustomization::Panel);
        type.Required("ActiveContent", &DebugAbilityCardOnCustomization::ActiveContent);
        type.Required("PassiveContent", &DebugAbilityCardOnCustomization::PassiveContent);
        type.Required("AbilityLevelContent", &DebugAbilityCardOnCustomization::AbilityLevelContent);
    }

private:
    void OnStarted() override
    {
        FoldButton->SetClick([this] { FoldOrUnfold(); });
    }

    /// A level's row stops listening once it is hidden, so the rows are made anew each time.
    void FoldOrUnfold() const
    {
        // Flipped first, because the test further down reads the new state.
        Panel->SetActive(!Panel->IsActive());
        // Cleared on folding and unfolding alike, so unfolding starts from empty containers and
        // can't double the rows.
        for (const ObjectRef<SceneObject>& content : {ActiveContent, PassiveContent, AbilityLevelContent})
            content->DestroyChildren();
        if (!Panel->IsActive())
            return;
        // Fetched at each unfolding and not kept, so the panel shows the catalogue as it is at
        // that moment.
        const Ref<AbilitiesConfig> catalogue = GetService<IAbilityService>()->Config();
        // Each kind has its own container and quantity: 50 cards a click for an active ability,
        // 250 for a passive one.
        Add(catalogue->GetActiveAbilities(), *ActiveContent, CardsOfAnActiveAbility);
        Add(catalogue->GetPassiveAbilities(), *PassiveContent, CardsOfAPassiveAbility);
    }

    // The card buttons go under the given object, but the level rows of both calls share
    // AbilityLevelContent, so those of the active abilities are added before those of the passive
    // ones.
    void Add(const std::vector<Ref<Ability>>& abilities, SceneObject& buttons, int quantity) const
    {
        for (const Ref<Ability>& ability : abilities) {
            Instantiate(CardTemplate, &buttons).Find<DebugAbilityCardController>()->Init(*ability, quantity);
            // The level belongs to the player's account, while the catalogue just describes the
            // ability. It is read once here and passed to the row as its starting value.
            const int level = GetService<IAccountService>()->GetAbility(*ability)->Level;
            Instantiate(LevelTemplate, AbilityLevelContent.Get()).Find<DebugAbilityLevel>()->Init(ability->AbilityName, level);
        }
    }

    Template CardTemplate;
    Template LevelTemplate;
    ObjectRef<ButtonController> FoldButton;
    ObjectRef<SceneObject> Panel;
    ObjectRef<SceneObject> ActiveContent;
    ObjectRef<SceneObject> PassiveContent;
    ObjectRef<SceneObject> AbilityLevelContent;
};
LIST_TYPE(DebugAbilityCardOnCustomization);

} // namespace

} // namespace Kwex::Valdor
