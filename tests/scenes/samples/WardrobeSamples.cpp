/*
 * Registers samples of the wardrobe and of opening chests and cloud drops. Two helpers do the
 * work: each stores the sample abilities on the backend, opens its scene and goes through a list
 * of taps in order. An empty list shows the scene as it opens, and each further tap goes one stage
 * deeper. The containers are built locally and handed straight to the scene.
 */
#include "game/screens/customization/CustomizationSceneData.h"
#include "game/screens/productreceivedcontainer/ProductReceivedContainerSceneData.h"
#include "tests/scenes/samples/SampleContainers.h"
#include "tests/scenes/samples/ScreenSample.h"

namespace Kwex::Valdor {

/// The taps are paths below the safe area.
static Task<> ShowWardrobeAfter(Ref<ScreenSample> sample, std::vector<std::string> taps)
{
    // Both changes are awaited before the scene is pushed, so it is built with the abilities and
    // the open second slot already in the account.
    co_await sample->SetPlayer(SampleGrants::Abilities);
    co_await sample->SetPlayer(R"({"SecondSlotOpen": true})");
    sample->Push(MakeRef<CustomizationSceneData>(SourceScene::Home));
    for (const std::string& tap : taps)
        co_await sample->Tap("SafeArea/" + tap);
}

// The taps are paths below Screen/SafeArea, so "Open" becomes Screen/SafeArea/Open. The stored
// abilities give the cards something to add to: the sample chest brings 5 Tornado cards to a
// player with 7 at level 2, and 12 Snowman cards to one with 13 at level 0.
static Task<> ShowContainerAfter(Ref<ScreenSample> sample, Ref<GameContent> grant, std::vector<std::string> taps)
{
    co_await sample->SetPlayer(SampleGrants::Abilities);
    sample->OpenOverlay(MakeRef<ProductReceivedContainerSceneData>(grant));
    for (const std::string& tap : taps)
        co_await sample->Tap("Screen/SafeArea/" + tap);
}

SCREEN_SAMPLE(Customization)
{
    return ShowWardrobeAfter(sample, {});
}

SCREEN_SAMPLE(WardrobePassives)
{
    return ShowWardrobeAfter(sample, {"Menu/Panel/SkillContainer/Kinds/PassiveAbilityToggle"});
}

SCREEN_SAMPLE(WardrobeOutfits)
{
    return ShowWardrobeAfter(
        sample, {"Menu/Panel/Tabs/TabSkin", "Menu/Panel/SkinContainer/List/Content/OwnedSkinsHolder/SkinCard"});
}

SCREEN_SAMPLE(WardrobeColours)
{
    return ShowWardrobeAfter(sample, {"Menu/Panel/Tabs/TabColor"});
}

SCREEN_SAMPLE(WardrobeDetail)
{
    return ShowWardrobeAfter(sample, {"Menu/Panel/SkillContainer/AbilityActiveContentRoot/Tornado"});
}

// The equip button belongs to the detail of Banana, so it comes into reach only after the first
// tap. The second slot, opened by the helper, matters here.
SCREEN_SAMPLE(WardrobeSlotChoice)
{
    return ShowWardrobeAfter(
        sample, {"Menu/Panel/SkillContainer/AbilityActiveContentRoot/Banana", "Detail/Window/Buttons/EquipButton"});
}

SCREEN_SAMPLE(ProductReceivedContainer)
{
    return ShowContainerAfter(sample, SampleGrants::Of(SampleGrants::Chest(ChestRarity::Epic)), {});
}

SCREEN_SAMPLE(ChestUncommon)
{
    return ShowContainerAfter(sample, SampleGrants::Of(SampleGrants::Chest(ChestRarity::Uncommon)), {"Open"});
}

SCREEN_SAMPLE(ChestRare)
{
    return ShowContainerAfter(sample, SampleGrants::Of(SampleGrants::Chest(ChestRarity::Rare)), {"Open"});
}

SCREEN_SAMPLE(ChestEpic)
{
    return ShowContainerAfter(sample, SampleGrants::Of(SampleGrants::Chest(ChestRarity::Epic)), {"Open"});
}

SCREEN_SAMPLE(ChestLegendary)
{
    return ShowContainerAfter(sample, SampleGrants::Of(SampleGrants::Chest(ChestRarity::Legendary)), {"Open"});
}

// Skip is tapped as soon as it comes into reach after Open, which cuts the opening short.
SCREEN_SAMPLE(ChestExhibition)
{
    return ShowContainerAfter(sample, SampleGrants::Of(SampleGrants::Chest(ChestRarity::Legendary)), {"Open", "Skip"});
}

SCREEN_SAMPLE(CloudDropUncommon)
{
    return ShowContainerAfter(sample, SampleGrants::Of(SampleGrants::Cloud(CloudDropRarity::Uncommon)), {"Open"});
}

SCREEN_SAMPLE(CloudDropRare)
{
    return ShowContainerAfter(sample, SampleGrants::Of(SampleGrants::Cloud(CloudDropRarity::Rare)), {"Open"});
}

SCREEN_SAMPLE(CloudDropEpic)
{
    return ShowContainerAfter(sample, SampleGrants::Of(SampleGrants::Cloud(CloudDropRarity::Epic)), {"Open"});
}

SCREEN_SAMPLE(CloudDropLegendary)
{
    return ShowContainerAfter(sample, SampleGrants::Of(SampleGrants::Cloud(CloudDropRarity::Legendary)), {"Open"});
}

// The sample cloud drop carries a bonus of 4 Snowman cards, and the tap on the finish button leads
// on to it.
SCREEN_SAMPLE(CloudDropBonusOffer)
{
    return ShowContainerAfter(sample, SampleGrants::Of(SampleGrants::Cloud(CloudDropRarity::Rare)), {"Open", "Finish/Button"});
}

} // namespace Kwex::Valdor
