/*
 * Checks the entity registry through its public calls: the life of entities and components, the
 * lookup of builders, configs and systems by class, and the tick. Destroyed entities and
 * components go back for reuse, so several tests hold a Ref past the destruction to see what
 * became of the object. Others destroy the registry itself while such Refs live on, and expect
 * calls through them to throw. The tick tests use small systems whose work is a lambda.
 */
#include "realtime/entities/BaseBuilder.h"
#include "realtime/entities/BaseComponent.h"
#include "realtime/entities/BaseConfig.h"
#include "realtime/entities/BaseSystem.h"
#include "tests/support/ErrorLog.h"

#include <gmock/gmock.h>

namespace Kwex::Realtime {

namespace {

using namespace Orbis;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

struct Health final : BaseComponent {
    int Points = 0;
};
// Left out of RegisterComponent on purpose, so adding it has to throw.
struct Unregistered final : BaseComponent {};

// Systems are looked up by class. The number makes each instance a class of its own, so one
// template yields several systems.
template <int Number>
struct Step final : BaseSystem {
    explicit Step(std::function<void()> work) : Work(std::move(work)) {}
    void Update(TimeSpan) override { Work(); }

    std::function<void()> Work;
};

TEST(Registry, ReusesObjectsButNeverIds)
{
    EcsRegistry registry;
    registry.RegisterComponent<Health>();
    // Ids start at 1, so each entity's points equal its id.
    for (int points = 1; points <= 3; points++)
        registry.NewEntity().AddComponent<Health>().Points = points;
    // Keeps the object of entity 2 reachable after its destruction, to compare addresses later.
    const Ref<Entity> second = registry.GetEntity(2);
    // Destroys entities 2 and 3 while walking the list of their components.
    for (const Ref<Health>& health : registry.ListComponentsOfType<Health>())
        if (health->Points >= 2)
            health->Entity().Destroy();
    EXPECT_FALSE(registry.GetEntity(2));
    EXPECT_THROW(second->HasComponent<Health>(), NotFoundError);

    Entity& fresh = registry.NewEntity();
    // Entity 2 was freed before entity 3, and the object freed first is reused first. From here on
    // the Ref named second shows the new entity.
    EXPECT_EQ(&fresh, second.Get());
    // Ids 1 to 3 are spent, even though two of those entities are gone.
    EXPECT_EQ(fresh.Id(), 4U);
    EXPECT_FALSE(fresh.HasComponent<Health>());
    // A reused component keeps its old field values: this is the Health of entity 2, still with 2
    // points. Whoever adds a component has to set its fields.
    EXPECT_EQ(fresh.AddComponent<Health>().Points, 2);
    EXPECT_EQ(registry.FirstOrDefaultComponentOfType<Health>()->Points, 1);
}

TEST(Registry, KeepsAThousandFreeComponentsAtMost)
{
    EcsRegistry registry;
    registry.RegisterComponent<Health>();
    for (int count = 0; count < 1001; count++)
        registry.NewEntity().AddComponent<Health>().Points = 1;
    // Only the components go. The entities stay, so each can take a new Health without holding
    // two.
    for (const Ref<Health>& health : registry.ListComponentsOfType<Health>())
        health->Destroy();
    // A reused component still has its 1 point and a new one starts at 0, so the sum counts the
    // reused ones: 1000 of the 1001, plus one that had to be made.
    int used = 0;
    for (const Ref<Entity>& entity : registry.ListEntities())
        used += entity->AddComponent<Health>().Points;
    EXPECT_EQ(used, 1000);
}

struct Toughness final : BaseConfig {
    explicit Toughness(int points) : Points(points) {}
    int Points;
};

struct FighterBuilder final : BaseBuilder {
    Entity& Build() const
    {
        Entity& fighter = NewEntity();
        // The config is read at each build, so a config registered later counts for the next
        // fighter.
        fighter.AddComponent<Health>().Points = Registry().GetConfig<Toughness>()->Points;
        return fighter;
    }
};

TEST(Registry, HasOneBuilderAndOneConfigOfAClass)
{
    auto registry = std::make_unique<EcsRegistry>();
    registry->RegisterComponent<Health>();
    EXPECT_THROW(registry->GetBuilder<FighterBuilder>(), NotFoundError);
    // Held here so that it outlives its replacement and can be asked to build afterwards.
    const auto former = MakeRef<FighterBuilder>();
    registry->RegisterBuilder(former);
    registry->RegisterBuilder(MakeRef<FighterBuilder>());
    registry->RegisterConfig(MakeRef<Toughness>(3));
    // The second config of a class replaces the first, hence 5 points below and not 3.
    registry->RegisterConfig(MakeRef<Toughness>(5));

    const Ref<FighterBuilder> builder = registry->GetBuilder<FighterBuilder>();
    EXPECT_EQ(builder->Build().GetComponent<Health>().Points, 5);
    // Being replaced cuts a builder off from the registry, and so does the end of the registry
    // further down.
    EXPECT_THROW(former->Build(), Error);
    registry.reset();
    EXPECT_THROW(builder->Build(), Error);
}

TEST(Registry, RefusesMisuse)
{
    // On the heap, so that the registry can end before the Refs to its entity and component do.
    auto registry = std::make_unique<EcsRegistry>();
    registry->RegisterComponent<Health>();
    EXPECT_THROW(registry->RegisterComponent<Health>(), ArgumentError);
    const Ref<Entity> entity(&registry->NewEntity());
    EXPECT_THAT([&] { entity->GetComponent<Health>(); }, ThrowsMessage<Error>(HasSubstr("Health não encontrado na entidade 1")));
    const Ref<Health> health(&entity->AddComponent<Health>());
    EXPECT_THAT([&] { entity->AddComponent<Health>(); }, ThrowsMessage<Error>("Entidade já contém componente Health"));
    EXPECT_THROW(entity->AddComponent<Unregistered>(), NotFoundError);
    EXPECT_THROW(registry->GetSystem<Step<1>>(), NotFoundError);

    // The Refs keep both objects in memory, but without a registry they refuse to be destroyed.
    registry.reset();
    EXPECT_THROW(entity->Destroy(), Error);
    EXPECT_THROW(health->Destroy(), Error);
}

TEST(Registry, ATickGoesOnAfterAnErrorAndReadsEnabledAsItGetsThere)
{
    ErrorLog log;
    EcsRegistry registry;
    std::string ran;
    registry.RegisterSystem(MakeRef<Step<1>>([&] { ran += "1"; }));
    // Runs between the two others: it enables both and then throws, which must not keep system 3
    // from its turn.
    registry.RegisterSystem(MakeRef<Step<2>>([&] {
        registry.GetSystem<Step<1>>()->Enabled = registry.GetSystem<Step<3>>()->Enabled = true;
        throw Error("broken");
    }));
    registry.RegisterSystem(MakeRef<Step<3>>([&] { ran += "3"; }));
    registry.GetSystem<Step<1>>()->Enabled = registry.GetSystem<Step<3>>()->Enabled = false;

    // First tick: 1 is still disabled when its turn comes, 2 enables both, 3 runs, giving "3". The
    // second tick adds "13", so the whole is "313".
    registry.UpdateSystems({});
    registry.UpdateSystems({});
    EXPECT_EQ(ran, "313");
    // One error for each tick: it goes to the log and doesn't leave UpdateSystems.
    EXPECT_THAT(log.TakeErrors(), ElementsAre(HasSubstr("broken"), HasSubstr("broken")));
}

} // namespace

} // namespace Kwex::Realtime
