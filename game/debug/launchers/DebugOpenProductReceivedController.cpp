/*
 * Puts together a grant from the flags that are set and opens the reveal on it. Skins, cards and
 * spin prizes are drawn at random from the services' collections, while the plain coins and gems
 * are fixed amounts. Making cards also pushes them to the player, so building the grant has an
 * effect of its own and has to be done before the overlay opens.
 */
#include "engine/base/Random.h"
#include "engine/base/Shuffle.h"
#include "framework/application/Lookups.h"
#include "game/debug/DebugButton.h"
#include "game/debug/launchers/MockPlayerUpdates.h"
#include "game/domain/abilities/Ability.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/skins/CharacterSkin.h"
#include "game/screens/rewards/ProductReceivedSceneData.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/services/debug/DebugLumoRoadService.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"
#include "game/services/skins/SkinCollection.h"
#include "game/services/skins/SkinDefinition.h"

#include <algorithm>
#include <iterator>

namespace Kwex::Valdor {

namespace {

bool ByTossOfACoin()
{
    return Random::Range(0, 2) == 1;
}

Ref<CharacterSkinContent> CreateRandomSkinContent()
{
    const Ref<SkinDefinition> skin = GetService<ICharacterAssetsLoadingService>()->SkinCollection()->GetRandom();
    // Nothing here remembers earlier draws, so one grant can hold the same skin twice.
    return MakeRef<CharacterSkinContent>(MadeUpSkin(*skin), true, 0, ByTossOfACoin() ? 35 : 0);
}

/// Cards of different abilities. The player gets the cards, converted or not.
std::vector<Ref<CardsReward>> CreateCardsRewards(std::size_t numOfCards)
{
    // A copy, so that shuffling and cutting it leaves the service's config in its order.
    std::vector<Ref<Ability>> candidates = GetService<IAbilityService>()->Config()->Abilities;
    Random::Shuffle(candidates);
    // Cutting after the shuffle gives a random pick without drawing any entry twice. The minimum
    // matters because resize would otherwise pad the list with null refs: 3 cards asked of 2
    // abilities gives 2.
    candidates.resize(std::min(numOfCards, candidates.size()));

    std::vector<Ref<CardsReward>> rewards;
    CardTotals gains;
    for (const Ref<Ability>& ability : candidates) {
        rewards.push_back(MakeRef<CardsReward>(ability->AbilityName, Random::Range(0, 21), ByTossOfACoin() ? 15 : 0));
        // Read back from the reward, so the player gains exactly the amount that the reveal is
        // given.
        gains[ability->AbilityName] = rewards.back()->Amount;
    }
    // One push for the whole batch. Call this only for a grant that will be shown, as the player's
    // cards go up even if the result is dropped.
    PushMockGains(0, gains);
    return rewards;
}

// A spin carries one prize: of skin, currency and cards, two are null. The default label takes the
// cards, and also makes sure that every path returns.
Ref<SpinContent> CreateRandomSpinContent()
{
    switch (Random::Range(0, 4)) {
    case 0:
        return MakeRef<SpinContent>(nullptr, MakeRef<CurrencyContent>(25, 0), nullptr);
    case 1:
        return MakeRef<SpinContent>(nullptr, MakeRef<CurrencyContent>(0, 10), nullptr);
    case 2:
        return MakeRef<SpinContent>(CreateRandomSkinContent(), nullptr, nullptr);
    default:
        // With no abilities in the config the list is empty, and at(0) throws instead of reading
        // past its end.
        return MakeRef<SpinContent>(nullptr, nullptr, CreateCardsRewards(1).at(0));
    }
}

/// Opens the reveal with a grant drawn anew for each tap.
class DebugOpenProductReceivedController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenProductReceivedController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenProductReceivedController");
        type.Base<DebugButton>();
        type.Member("AbilitySlot", &DebugOpenProductReceivedController::AbilitySlot);
        type.Member("AbilityCards", &DebugOpenProductReceivedController::AbilityCards);
        type.Member("Skin", &DebugOpenProductReceivedController::Skin);
        type.Member("GameModeFeature", &DebugOpenProductReceivedController::GameModeFeature);
        type.Member("RankingFeature", &DebugOpenProductReceivedController::RankingFeature);
        type.Member("Coins", &DebugOpenProductReceivedController::Coins);
        type.Member("Gems", &DebugOpenProductReceivedController::Gems);
        type.Member("Spin", &DebugOpenProductReceivedController::Spin);
    }

private:
    Task<> OnClickButton() override
    {
        // The origin is the daily spin whatever the flags put in the grant.
        return PushOverlay(MakeRef<ProductReceivedSceneData>(CreateCustomGameContent(), ProductReceivedOrigin::DailySpin));
    }

    Ref<GameContent> CreateCustomGameContent() const
    {
        GrantedProducts grant{.UnlockSlot = AbilitySlot};
        // The function is called anew for each of the four, so each skin is a separate draw and
        // not one repeated.
        if (Skin)
            std::generate_n(std::back_inserter(grant.CharacterSkinContents), 4, CreateRandomSkinContent);
        if (Gems)
            grant.CurrencyContents.push_back(MakeRef<CurrencyContent>(0, 10));
        if (Coins)
            grant.CurrencyContents.push_back(MakeRef<CurrencyContent>(55, 0));
        // A spin further down may make cards as well; that is a separate push on top of this one.
        if (AbilityCards)
            grant.CardsRewards = CreateCardsRewards(3);
        if (GameModeFeature)
            grant.Features.push_back(Feature::GameMode);
        if (RankingFeature)
            grant.Features.push_back(Feature::Ranking);
        if (Spin)
            std::generate_n(std::back_inserter(grant.SpinContents), 3, CreateRandomSpinContent);
        return MakeRef<GameContent>(grant);
    }

    bool AbilitySlot = false;
    bool AbilityCards = false;
    bool Skin = false;
    bool GameModeFeature = false;
    bool RankingFeature = false;
    bool Coins = false;
    bool Gems = false;
    bool Spin = false;
};
LIST_TYPE(DebugOpenProductReceivedController);

} // namespace

} // namespace Kwex::Valdor
