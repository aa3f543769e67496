/*
 * Checks how presets are looked up, overridden and blended, and how a bag keeps track of its
 * items. The preset tests set up the one current DesignSystemManager and then make components from
 * preset ids, which take their values from it. When a component is made matters, since an existing
 * one keeps the values it has read. Blends are checked with weights whose results can be worked
 * out by hand. The bag test instead follows scene objects from creation to destruction.
 */
#include "engine/base/DataReader.h"
#include "framework/design/bag/Bag.h"
#include "framework/design/presets/DesignSystemManager.h"
#include "framework/design/presets/DsComponents.h"
#include "tests/framework/design/DesignTest.h"

namespace Kwex::Tamber {
namespace {

using Presets = DesignTest;
using Colours = ColorComponentParameters;

constexpr Colour Red{1, 0, 0, 1};
constexpr Colour Blue{0, 0, 1, 1};

template <class T>
T Read(std::string_view text)
{
    return ReadAs<T>(Authored::Parse(text, "test"));
}

// Makes a new component on each call, so it sees the manager as it is at that moment.
Colour Fetch(const std::string& id)
{
    return DsColorComponent::OfPreset(id).GetColor();
}

TEST_F(Presets, AnIdFindsTheLastANameTheFirstAndAnUnknownIdTheFirstPreset)
{
    DesignSystemManager& manager = DesignSystemManager::Current();
    const auto theme = MakeRef<DsConfigManager>();
    manager.SetActiveConfigManager(theme);
    EXPECT_EQ(manager.GetPresetComponentById<Colours>("a"), nullptr);
    // The two presets share name and id and differ in colour, so the colour tells which one a
    // lookup took: by id the last, by name the first. An unknown id falls back to the first
    // preset, while an unknown name gives null.
    theme->GetDsConfigBaseByType<Colours>().Add({false, "Twin", "a", {Red}});
    theme->GetDsConfigBaseByType<Colours>().Add({false, "Twin", "a", {Blue}});

    int index = -1;
    EXPECT_EQ(Fetch("a"), Blue);
    EXPECT_EQ(Fetch("nobody"), Red);
    EXPECT_EQ(manager.GetPresetComponentByName<Colours>("Twin", index)->Instance().Color1, Red);
    EXPECT_EQ(manager.GetPresetComponentByName<Colours>("Nobody", index), nullptr);
    // Read after the lookup that found nothing, and GetPresetIdByIndex still accepts the value. A
    // miss is told by the null pointer, not by the index.
    EXPECT_EQ(index, 2);
    EXPECT_EQ(manager.GetPresetIdByIndex<Colours>(2), "a");
    EXPECT_THAT(manager.GetPresetsList<Colours>(false), ElementsAre("Twin -> FF0000FF", "Twin -> 0000FFFF"));
}

TEST_F(Presets, AnOverrideCountsOnlyWhereMarkedAndAllowedAndReachesOnlyFreshRecords)
{
    DesignSystemManager& manager = DesignSystemManager::Current();
    const auto season = MakeRef<DsConfigManagerOverride>();
    // The leading true marks a preset as an override. The one for "sun" lacks the mark, so the sun
    // of the base theme stays.
    season->GetDsConfigBaseByType<Colours>().Add({true, "mint", "mint", {Red}});
    season->GetDsConfigBaseByType<Colours>().Add({false, "sun", "sun", {Red}});
    manager.OverrideDsConfigManagerList = {season};
    // Made before the override is chosen: it goes on showing mint afterwards, while a new
    // Instance() of it reads the red one.
    const auto shown = DsColorComponent::OfPreset("mint");
    ASSERT_EQ(shown.GetColor(), Named("mint"));

    manager.SetOverride(0);
    EXPECT_EQ(shown.GetColor(), Named("mint"));
    EXPECT_EQ(shown.Instance().GetColor(), Red);
    EXPECT_EQ(Fetch("sun"), Named("sun"));
    manager.UpdateOnAwake = false;
    EXPECT_EQ(Fetch("mint"), Named("mint"));
    manager.UpdateOnAwake = true;
    // One override is in the list, so 0 is the sole valid index, and the values on either side of
    // it mean no override.
    for (const int index : {-1, 1}) {
        manager.SetOverride(index);
        EXPECT_EQ(Fetch("mint"), Named("mint"));
    }
}

// A positive brightness moves each channel that share of the way to 1: 0.2 + 0.8 * 0.5 = 0.6. A
// negative one moves colours towards 0, 0.2 * 0.5 = 0.1, but alpha still towards 1, so 0.5 becomes
// 0.75 both ways. The 3 acts as 1, which gives plain white.
TEST_F(Presets, BrightnessLeadsToOpaqueWhiteOrBlack)
{
    const std::pair<float, Colour> cases[]
        = {{0.5f, {0.6f, 0.7f, 0.8f, 0.75f}}, {-0.5f, {0.1f, 0.2f, 0.3f, 0.75f}}, {3, Colour::White()}};
    for (const auto& [brightness, wanted] : cases)
        EXPECT_THAT(Colours::GetNormalizedColor({0.2f, 0.4f, 0.6f, 0.5f}, brightness), IsColour(wanted));
}

TEST_F(Presets, AColourBlendKeepsGradientsAndLeavesBothSourcesAlone)
{
    // In a vertical gradient Color2 is at the top and Color1 at the bottom, so halfway to white
    // the top is (1, 0.5, 0.5) and the bottom (0.5, 0.5, 1).
    const auto gradient
        = DsColorComponent::OfParameters({.Color1 = Blue, .Color2 = Red, .GetOrientation = Orientation::Vertical});
    const auto white = DsColorComponent::OfPreset("white");
    for (int round = 0; round < 2; round++) {
        DsColorComponent blended = gradient.Instance();
        blended.BlendComponent(white, 0.5f);
        EXPECT_THAT(blended.GetTopRightColor(), IsColour(Colour{1, 0.5f, 0.5f, 1}));
        EXPECT_THAT(blended.GetBottomLeftColor(), IsColour(Colour{0.5f, 0.5f, 1, 1}));
        // At weight 1 the blend equals the gradient. The further step to white must then change
        // the copy and not the source, which the second round and the checks after the loop would
        // notice.
        blended.BlendComponent(gradient, 1);
        blended.BlendComponent(white, 0.5f);
    }
    EXPECT_EQ(gradient.GetTopLeftColor(), Red);
    EXPECT_EQ(gradient.GetBottomRightColor(), Blue);

    // The blend carries over to instances of the component. A blend with no target is reported as
    // an error.
    DsColorComponent frozen = DsColorComponent::OfPreset("mint");
    frozen.BlendComponent(white, 0.5f);
    EXPECT_NE(frozen.Instance().GetColor(), Named("mint"));
    frozen.BlendComponent(std::nullopt, 1);
    EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith("' \nComponente destino é nulo.")));
}

// Radii halfway between whole numbers go to the even neighbour: 3.5 to 4, 5.5 to 6, 2.5 to 2. A
// part that is switched off counts as zero, so the outline grows from 0 to 4 and is 2 here,
// whatever the unused 40 says. The shadow, which the target lacks, shrinks to half: blur 20 to 10,
// offset 8 to 4, opacity 0.5 to 0.25.
TEST_F(Presets, ASolidBlendRoundsToEvenAndGrowsWhatOnlyOneSideHas)
{
    auto own = Read<DsSolidComponent>(
        R"({"ComponentParameters": {"BorderSettingsRadius": {"TopLeft": 3, "TopRight": 4, "BottomLeft": 2},
        "Outline": {"Thickness": 40}, "EnableOuterShadow": true, "OuterShadow": {"Blur": 20, "OffsetY": 8, "Opacity": 0.5}}})");
    const auto target = Read<DsSolidComponent>(
        R"({"ComponentParameters": {"BorderSettingsRadius": {"TopLeft": 4, "TopRight": 7, "BottomLeft": 3},
        "EnableOutline": true, "Outline": {"Thickness": 4, "SendToBack": true}}})");
    own.BlendComponent(target, 0.5f);
    const SolidComponentParameters& half = own.GetParameters();
    EXPECT_EQ(half.BorderSettingsRadius, (BorderSettings{4, 6, 2, 0}));
    EXPECT_TRUE(half.EnableOutline && half.Outline.SendToBack && !half.EnableInnerShadow);
    EXPECT_EQ(half.Outline.Thickness, 2);
    EXPECT_EQ(half.OuterShadow, (BoxShadowSettings{0, 4, 0.25f, 10}));
    EXPECT_FALSE(target.GetParameters().EnableOuterShadow);
}

// Sizes move with the weight, but a font has no halfway state: it stays the old one at 0.5 and
// changes at weight 1.
TEST_F(Presets, ATextBlendMovesSizesAndSwitchesTheRestAtTheEnd)
{
    auto text = DsTextComponent::OfPreset("body");
    text.BlendComponent(DsTextComponent::OfPreset("heading"), 0.5f);
    EXPECT_EQ(text.GetParameters().MaxSize, 28);
    EXPECT_EQ(text.GetParameters().FontAsset.Key, "fonts/body.json");
    text.BlendComponent(DsTextComponent::OfPreset("heading"), 1);
    EXPECT_EQ(text.GetParameters().FontAsset.Key, "fonts/strong.json");
}

using Bags = DesignTest;

TEST_F(Bags, ItemsAreFoundByIdAndStatusUntilTheyAreDestroyed)
{
    const auto item = [](std::string_view members) {
        return Build(fmt::format(R"({{"components": [{{"_t": "BagItem", "Id": "coins"{}}}]}})", members)).Find<BagItem>();
    };
    // Made before the bag exists, so it does not get in. It serves below as the key, as it has the
    // same id as the others.
    const ObjectRef<BagItem> tooEarly = item("");
    const ObjectRef<BagItem> patient = item(R"(, "ForceAddAfterBootstrapper": true, "ManualStatusChange": true)");
    const Bag& bag = Bag::Create();
    EXPECT_FALSE(bag.BagItemExists(*tooEarly));
    EXPECT_THROW(bag.First(*tooEarly), NotFoundError);

    const ObjectRef<BagItem> purse = item("");
    Step(2);
    // The purse comes first although it was made later, because the patient item joins after a
    // delay. With two matches Single has to throw.
    EXPECT_THAT(bag.List(*tooEarly), ElementsAre(purse, patient));
    EXPECT_THROW(bag.Single(*tooEarly), InvalidOperationError);
    purse->Owner().SetActive(false);
    patient->Owner().SetActive(false);
    // Switching off its object takes the purse out of the active items. The other one sets
    // ManualStatusChange, so its status does not follow the object.
    EXPECT_THAT(bag.List(*tooEarly, BagItem::Status::Active), ElementsAre(patient));

    purse->Owner().Destroy();
    // No Step comes before this check: a destroyed item has to be passed over at once.
    EXPECT_EQ(&bag.Single(*tooEarly), patient.Get());
    patient->Owner().Destroy();
    Step();
    EXPECT_FALSE(bag.BagItemExists(*tooEarly));
}

} // namespace
} // namespace Kwex::Tamber
