#include "engine/assets/Assets.h"
#include "engine/base/Lists.h"
#include "engine/base/Text.h"
#include "engine/graphics/Sprite.h"
#include "engine/toys/Figure.h"
#include "framework/settings/Settings.h"
#include "game/domain/player/GameRecords.h"
#include "game/domain/player/PlayerStats.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/services/profile/IAvatarService.h"
#include "game/services/profile/IProfileService.h"
#include "game/services/skins/CharacterAssetsLoadingService.h"
#include "game/services/skins/ICharacterSkinService.h"
#include "tests/game/services/BootedGame.h"

namespace Kwex::Valdor {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;

using Profiles = BootedGame;
using Skins = BootedGame;
using AbilityChoices = BootedGame;

TEST_F(Profiles, ANicknamesOutcomeIsItsCodeAndIsReported)
{
    const auto rename = [](const char* name) { return Await(Service<IProfileService>()->UpdateNickname(name)); };
    EXPECT_EQ(rename("Admin").Data->Code, ProfileUsernameCode::BlockedWords);
    EXPECT_EQ(rename("").Data->Code, ProfileUsernameCode::Empty);
    EXPECT_EQ(rename("Joana").Data->Code, ProfileUsernameCode::Success);
    Set(R"({"Coins":0})");
    EXPECT_EQ(rename("Jo Ana").Data->Code, ProfileUsernameCode::NotEnoughCurrency);
    Backend.Control("fault profile/update http 500");
    EXPECT_THAT(rename("Ana").SupportCode->Code(), StartsWith("0402"));

    EXPECT_THAT(TakeReports(),
        ElementsAre("player_nickname_changed new_nickname=Admin success=False fail_reason=BlockedWords",
            "player_nickname_changed new_nickname=Joana success=True fail_reason=Success",
            "insufficient_currency item_type=ChangeName item_id= amount=200 currency_type=Coins",
            "player_nickname_changed new_nickname=Jo Ana success=False fail_reason=NotEnoughCurrency"));
    AwaitPush([] { return Player()->Profile->Username == "Joana"; });

    // Where the application has taken charge, no caller may show an error of its own.
    Backend.Control("clear");
    Backend.Control("fault profile/update status 3");
    EXPECT_TRUE(rename("Ana").IsHandledCentrally);
}

TEST_F(Profiles, APublicProfileComesWithItsPictureAndNoRecordOfItIsNew)
{
    const Guid friendId = First(Player()->Friendship->Friends);
    EXPECT_TRUE(Service<IAccountService>()->AreFriends(friendId));
    EXPECT_FALSE(Service<IAccountService>()->HavePendingInvite(friendId));
    Backend.Control("fault pictures/* http 404 times 1");
    EXPECT_THAT(Await(Service<IProfileService>()->Get(friendId)).SupportCode->Code(), StartsWith("0403"));
    EXPECT_EQ(Await(Service<IProfileService>()->Get(friendId)).Data->Profile->Username, "Lia");

    Backend.Control("match last 1");
    const Ref<PublicProfile> own = Await(Service<IProfileService>()->Get(Player()->Id)).Data;
    const GameRecords& records = *own->Stats->GameRecords;
    EXPECT_TRUE(own->Avatar);
    EXPECT_GT(records.TimeRecords.size() + records.ScoreRecords.size(), 0u);
    EXPECT_EQ(records.AllUnseen(), 0);
}

TEST_F(Profiles, AvatarsComeWithAllPicturesOrNotAtAll)
{
    const auto avatars = Service<IAvatarService>();
    Backend.Control("fault pictures/avatar-mia.png http 404 times 1");
    const auto incomplete = Await(avatars->List());
    EXPECT_FALSE(incomplete.Data);
    EXPECT_THAT(incomplete.SupportCode->Code(), StartsWith("0403"));

    const Ref<Avatar> chosen = At(Await(avatars->List()).Data->Avatares, 3);
    EXPECT_FALSE(Await(avatars->Update(MakeRef<Avatar>(Guid::New(), "unheard of", chosen->Sprite))).Ok);
    EXPECT_TRUE(Await(avatars->Update(chosen)).Ok);
    EXPECT_THAT(TakeReports(),
        ElementsAre("item_equipped item_type=Avatar item_id=" + chosen->Identificador + " equip_source=ChangeAvatarScreen"));
    EXPECT_EQ(Await(avatars->List()).Data->Equipado, chosen->Id);

    Backend.Control("fault avatar/list member Record.Avatares []");
    EXPECT_THAT(Await(avatars->List()).Data->Avatares, IsEmpty());
}

TEST_F(Skins, TheGameCanDrawEverySkinAndColourOfTheBackend)
{
    const auto assets = Service<ICharacterAssetsLoadingService>();
    const auto lists = Await(Service<ICharacterSkinService>()->GetSkinsAndColors()).Data;
    ASSERT_EQ(std::ssize(lists->CharacterSkinList->List), assets->SkinCollection()->Count());
    for (const Ref<CharacterSkin>& skin : lists->CharacterSkinList->List) {
        const Ref<SkinDefinition> definition = assets->GetSkinDefinition(skin->Custom->SkinId);
        EXPECT_EQ(definition->Id, skin->Id);
        EXPECT_EQ(definition->InternalName, ReplaceAll(skin->Name, " ", ""));
        EXPECT_TRUE(Instantiate(definition->PrefabAssetReference).Find<Figure>());
    }
    ASSERT_EQ(std::ssize(lists->CharacterSkinColorList->List), assets->SkinColorCollection()->Count());
    for (const Ref<CharacterSkinColor>& colour : lists->CharacterSkinColorList->List)
        EXPECT_EQ(assets->GetSkinColorDefinition(colour->Number).Color, Colour::Parse(colour->ColorHexCode));
}

TEST_F(Skins, WhatTheGameDoesNotKnowHasAStandInThatStaysItself)
{
    const auto assets = Service<ICharacterAssetsLoadingService>();
    EXPECT_EQ(assets->GetSkinColorDefinition(99).Id, 1);
    const Ref<SkinDefinition> standIn = assets->GetSkinDefinition(24);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("SkinCollection: Number 24 not found. Using 2 - Party")));

    const auto newer = MakeRef<CharacterSkin>(Guid::New(), "Newer", CharacterSkinRarity::Special, 24, false);
    assets->SkinCollection()->UpdateSkinCollection(CharacterSkinList({newer}));
    EXPECT_NE(standIn->Id, newer->Id);
    EXPECT_THAT(assets->GetSkinsByRarity(CharacterSkinRarity::Special), testing::Not(testing::Contains(standIn)));
    EXPECT_EQ(TakeErrors().size(), 1u);
}

TEST_F(Skins, OnlyAnAcceptedChoiceIsReportedAndItsPushChangesTheLook)
{
    const auto skins = Service<ICharacterSkinService>();
    const auto lists = Await(skins->GetSkinsAndColors()).Data;
    const Ref<CharacterSkin> skin = At(lists->CharacterSkinList->List, 7);
    EXPECT_FALSE(Await(skins->EquipSkin(skin, ItemEquipSource::CustomizationScreen)).Ok);
    Set(R"({"Skins":[0,7]})");
    EXPECT_TRUE(Await(skins->EquipSkin(skin, ItemEquipSource::ProductReceivedScreen)).Ok);
    EXPECT_TRUE(
        Await(skins->EquipSkinColor(At(lists->CharacterSkinColorList->List, 2), ItemEquipSource::CustomizationScreen)).Ok);
    AwaitPush([] { return Player()->Custom->SkinId == 7 && Player()->Custom->SkinColorId == 3; });
    EXPECT_THAT(TakeReports(),
        ElementsAre("item_equipped item_type=Skin item_id=7 equip_source=ProductReceivedScreen",
            "item_equipped item_type=SkinColor item_id=3 equip_source=CustomizationScreen"));

    Backend.Control("fault characterskincolor/list http 500");
    EXPECT_THAT(Await(skins->GetSkinsAndColors()).SupportCode->Code(), StartsWith("0801"));
    Backend.Control("fault characterskin/list http 500");
    EXPECT_THAT(Await(skins->GetSkinsAndColors()).SupportCode->Code(), StartsWith("0701"));
}

using SkinAssets = GameServicesTest;

TEST_F(SkinAssets, WhereOneCollectionIsBrokenTheOtherIsNotHeld)
{
    WriteContent(CharacterAssetsLoadingService::SkinColorCollectionLabel, "{");
    const ServiceUtils none;
    const auto assets
        = MakeRef<CharacterAssetsLoadingService>(none, MakeRef<AddressablesManager>(MakeRef<AddressablesSettings>()));
    const Ref<SkinDefinition> part
        = First(Assets::Current().Load<SkinCollection>(CharacterAssetsLoadingService::SkinCollectionLabel)->Skins);
    EXPECT_FALSE(Await(assets->LoadSkinCollections()).Ok);
    EXPECT_FALSE(assets->SkinCollection());

    Step();
    Assets::Current().UnloadUnused();
    EXPECT_TRUE(part->HasOneOwner());
}

TEST_F(AbilityChoices, ALevelUpIsReportedWithItsCostOnlyWhereItSucceeded)
{
    const auto abilities = Service<IAbilityService>();
    const auto banana = [] { return Service<IAccountService>()->GetAbility(AbilityName::Banana); };
    Set(R"({"Coins":0,"Abilities":{"Banana":{"Level":1,"Cards":20}}})");
    EXPECT_EQ(Await(abilities->AbilityLevelUp(banana())).Data->State, LevelUpState::NotEnoughCurrency);
    Set(R"({"Coins":1000})");
    AwaitPush([] { return Player()->Bank->Coins == 1000; });
    EXPECT_THAT(TakeReports(), testing::Each(StartsWith("currency_received")));

    EXPECT_EQ(Await(abilities->AbilityLevelUp(banana())).Data->State, LevelUpState::Success);
    AwaitPush([&] { return banana()->Level == 2; });
    EXPECT_THAT(TakeReports(),
        ElementsAre("skill_level_up item_id=Banana new_value=2",
            "currency_spent item_type=Ability item_id=Banana amount=100 currency_type=Coins"));

    abilities->Config()->GetAbility(AbilityName::Banana)->LevelCards.clear();
    EXPECT_EQ(Await(abilities->AbilityLevelUp(banana())).Data->State, LevelUpState::Success);
    EXPECT_THAT(TakeReports(), ElementsAre("skill_level_up item_id=Banana new_value=3"));
}

TEST_F(AbilityChoices, WhoHasSeenTheLevelRiseWithoutAnAnswerUpgradesToTheNextOne)
{
    const auto abilities = Service<IAbilityService>();
    const auto banana = [] { return Service<IAccountService>()->GetAbility(AbilityName::Banana); };
    Set(R"({"Coins":5000,"Abilities":{"Banana":{"Level":1,"Cards":500}}})");
    AwaitPush([&] { return banana()->CurrentLevelCards == 500; });
    Backend.Control("fault ability/levelup cut times 1");
    EXPECT_TRUE(Await(abilities->AbilityLevelUp(banana())).Fail());
    AwaitPush([&] { return banana()->Level == 2; });

    EXPECT_EQ(Await(abilities->AbilityLevelUp(banana())).Data->State, LevelUpState::Success);
    EXPECT_THAT(Backend.Control("player last Abilities"), HasSubstr(R"("Level":3)"));
}

TEST_F(AbilityChoices, EquippingChangesTheSlotWithThePush)
{
    const auto abilities = Service<IAbilityService>();
    const ServiceResponse notOwned = Await(abilities->EquipActiveAbility(AbilityName::Tornado, 1));
    EXPECT_FALSE(notOwned.Ok);
    EXPECT_EQ(notOwned.Msg, "");

    Set(R"({"Abilities":{"Banana":{"Level":1,"Cards":2},"Tornado":{"Level":1,"Cards":0}}})");
    EXPECT_TRUE(Await(abilities->EquipActiveAbility(AbilityName::Tornado, 1)).Ok);
    AwaitPush([] { return Player()->Abilities->GetAbilitySlot(1)->Ability == AbilityName::Tornado; });
    EXPECT_THAT(TakeReports(), ElementsAre("item_equipped item_type=Ability item_id=Tornado equip_source=CustomizationScreen"));
}

} // namespace

} // namespace Kwex::Valdor
