#include "game/match/abilities/AbilitiesManager.h"
#include "game/match/abilities/AbilityProjectile.h"
#include "game/pawns/abilities/AbilityAttributeConfigManager.h"
#include "game/session/components/AbilityComponents.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/input/ServerInputSystem.h"
#include "game/session/output/IOutputProvider.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/SyncSystems.h"
#include "tests/game/pawns/PawnTest.h"

namespace Kwex::Valdor {
namespace {

using testing::ElementsAre;

using PlacedAbilities = PawnTest;
constexpr std::uint8_t Nobody = 9;

TEST_F(PlacedAbilities, APeelSparesItsOwnerForAMomentAndTripsOnlyOne)
{
    PawnController& owner = Spawn(PossessorMode::LocalPlayer, {-0.5f, 0.05f, 0});
    PawnController& remote = Spawn(PossessorMode::NetworkPlayer, {0.5f, 0.05f, 0});
    const auto peel = Yard->Place(AbilityName::Banana, {}, 0);
    Play(0.8);
    EXPECT_EQ(StateOf(owner), "Idle");
    Play(0.35);
    EXPECT_EQ(StateOf(owner), "Knockdown");
    EXPECT_GT(PlaceOf(owner).y, 0.2);

    remote.SetPossessorMode(PossessorMode::BotPlayer);
    remote.CreateStateMachine();
    Play(0.3);
    EXPECT_EQ(StateOf(remote), "Idle");
    peel->DestroyAbilityByScenarioCollision();
    EXPECT_THAT(Yard->Output->Asked, ElementsAre("100 destroys 7"));
}

TEST_F(PlacedAbilities, APeelWaitsForOneWhoIsNotInvulnerable)
{
    PawnController& pawn = Spawn();
    pawn.StartInvulnerableMode(0);
    Yard->Place(AbilityName::Banana, {}, Nobody);
    EXPECT_NEAR(SecondsUntil([&] { return StateOf(pawn) == "Knockdown"; }), 2, 0.1);
}

TEST_F(PlacedAbilities, ATornadoFliesLongerTheFurtherItGoesThenThrowsAndStuns)
{
    Spawn();
    PawnController& bot = Spawn(PossessorMode::BotPlayer, {0.5f, 0.05f, 12});
    Yard->Place(AbilityName::Tornado, {0, 0, 12}, 0);
    const ObjectRef<AbilityProjectile> projectile = Yard->Root->FindBelow<AbilityProjectile>();
    EXPECT_NEAR(SecondsUntil([&] { return StateOf(bot) == "Dizzy"; }), 2 * 0.45 + 0.25, 0.11);
    EXPECT_LT(glm::distance(projectile->Owner().Position(), Vector3(0, 0, 12)), 0.01);

    Play(0.4);
    EXPECT_GT(PlaceOf(bot).y, 1.5);
    EXPECT_GT(PlaceOf(bot).x, 1.5);
    EXPECT_TRUE(bot.IsInvulnerable());
    EXPECT_FALSE(projectile);
}

TEST_F(PlacedAbilities, OnTheSnowmansIceAPawnSlipsUntilAWhileAfterItHasLeft)
{
    PawnController& pawn = Spawn();
    Yard->Place(AbilityName::Snowman, {2, 0, 0}, Nobody);
    Play(0.2);
    Play(4, [&] { ASSERT_LT(pawn.MovementController->RunningSpeed, 7); });
    pawn.MovementController->SetPosition({-5, 0.05f, 0}, NoRotation);
    EXPECT_NEAR(SecondsUntil([&] { return pawn.MovementController->RunningSpeed == 7; }), 1.3, 0.3);
}

TEST_F(PlacedAbilities, AHazardAsksForTheEndOnceAndNothingIsLeftOfWhatEndsEvenInFlight)
{
    Spawn();
    Add(R"({"template": "templates/match/Course.json#Water", "position": [0, 0, 30]})");
    const int objects = Yard->Root->ChildCount();
    for (const AbilityName name : {AbilityName::Banana, AbilityName::Tornado, AbilityName::Snowman}) {
        SCOPED_TRACE(NameOf(name));
        Yard->Output->Asked.clear();
        const auto ability = Yard->Place(name, {0, 0, 30}, 0);
        Yard->Place(name, {0, 0, 30}, 0)->Hide();
        const auto ownerless = Yard->Place(name, {0, 0, 30}, Nobody);
        Play(3.5);
        EXPECT_THAT(Yard->Output->Asked, ElementsAre("100 destroys 7"));
        ability->Hide();
        ownerless->Hide();
        Play(2);
        EXPECT_EQ(Yard->Root->ChildCount(), objects);
    }
}

TEST_F(PlacedAbilities, EachOfTheCatalogueHasItsCardAndEachAttributeItsText)
{
    const AssetRef<AbilityConfigManager> configs("abilities/Abilities.json");
    const AssetRef<AbilityAttributeConfigManager> attributes("abilities/Attributes.json");
    for (const Ref<Ability>& ability : Yard->Catalogue()->Abilities) {
        const Ref<AbilityConfig> card = configs->GetAbilityCard(ability->AbilityName);
        ASSERT_TRUE(card) << NameOf(ability->AbilityName);
        for (const Modifier& modifier : ability->Modifiers) {
            EXPECT_NO_THROW(attributes->GetConfig(modifier.Type));
            if (ability->CanEquipAbility())
                EXPECT_GT(card->GetInitialAttributeValue(modifier.Type), 0);
        }
    }
}

class MirroredAbilities : public PawnTest {
protected:
    void SetUp() override
    {
        PawnTest::SetUp();
        Registry.RegisterComponent<Ecs::ServerId, Ecs::Player, Ecs::Index, Ecs::Abilities>();
        for (const Ecs::AbilityKind& kind : Ecs::AbilityKinds)
            Registry.RegisterComponent(*kind.Component.Class);
        const auto sync = MakeRef<SingleOrbisSyncSystem>();
        Registry.RegisterSystem(sync);
        Registry.RegisterSystem(MakeRef<ServerOutputSystem>(nullptr, nullptr));
        Manager
            = Add(R"({"components": [{"_t": "AbilitiesManager", "DefaultAbilityConfigManager": "abilities/Abilities.json"}]})")
                  .Find<AbilitiesManager>();
        Manager->Init(sync, Yard->Catalogue());
        Manager->OnAbilityCreated.Subscribe(*Manager, [this](AbilityName name, std::uint8_t) { Created.push_back(name); });

        Realtime::Entity& player = Registry.NewEntity();
        player.AddComponent<Ecs::Player>();
        player.AddComponent<Ecs::Index>().Value = 0;
        Ecs::Abilities& carried = player.AddComponent<Ecs::Abilities>();
        carried.AbilitiesNames = {AbilityName::Banana};
        carried.Levels = {4};
    }

    template <class Kind>
    Realtime::Entity& Create(std::uint32_t serverId, std::uint8_t owner)
    {
        Realtime::Entity& entity = Registry.NewEntity();
        entity.AddComponent<Ecs::ServerId>().Value = serverId;
        entity.AddComponent<Kind>().PlayerIndex = owner;
        return entity;
    }

    void SyncFor(double seconds) const
    {
        Play(seconds, [this] { Manager->Sync(); });
    }

    Realtime::EcsRegistry Registry;
    ObjectRef<AbilitiesManager> Manager;
    std::vector<AbilityName> Created;
};

TEST_F(MirroredAbilities, EachEntityHasOneObjectOfItsOwnersLevelForAsLongAsItLives)
{
    Create<Ecs::Snowman>(1, Nobody);
    Realtime::Entity& banana = Create<Ecs::Banana>(2, 0);
    SyncFor(1);
    EXPECT_THAT(Created, ElementsAre(AbilityName::Banana, AbilityName::Snowman));
    ASSERT_EQ(Manager->Owner().ChildCount(), 2);
    EXPECT_GT(Manager->Owner().At("Banana").LocalScale().x, 1.2);
    EXPECT_EQ(Manager->Owner().At("Snowman").LocalScale().x, 1);

    banana.Destroy();
    SyncFor(2);
    EXPECT_EQ(Manager->Owner().ChildCount(), 1);

    Manager->OnConnectionChanged(SessionConnectionState::Connecting);
    SyncFor(2);
    EXPECT_EQ(Manager->Owner().ChildCount(), 0);
}

TEST_F(MirroredAbilities, OneThatCannotBeShownIsLoggedOnceAndHoldsUpNoOther)
{
    Create<Ecs::Tornado>(1, 0); // which that player doesn't carry
    Create<Ecs::Snowman>(2, Nobody);
    SyncFor(0.5);
    EXPECT_THAT(TakeErrors(), testing::SizeIs(1));
    EXPECT_THAT(Created, ElementsAre(AbilityName::Snowman));
    EXPECT_EQ(Manager->Owner().ChildCount(), 1);
}

} // namespace
} // namespace Kwex::Valdor
