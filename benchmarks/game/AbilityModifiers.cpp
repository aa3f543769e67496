/*
 * Boots the application with a new player and calculates one modifier for each ability of the
 * catalogue, over and over, counting the allocations made on the way.
 */
#include "benchmarks/support/Allocations.h"
#include "game/services/account/IAccountService.h"
#include "tests/support/ApplicationTest.h"

#include <benchmark/benchmark.h>

namespace Kwex::Valdor {
namespace {

struct NewPlayer final : ApplicationTest {
    NewPlayer() { LaunchAndBoot(); }
    void TestBody() override {}
};

void CalculateEveryModifier(benchmark::State& state)
{
    const NewPlayer game;
    const PlayerAbilities& abilities = *GetService<IAccountService>()->PlayerLocal()->Abilities;
    const std::vector<Ref<Ability>>& catalogue = abilities.Config->Abilities;
    // Taken after the boot, so only the loop counts. The counter is the total of all rounds, not
    // an average.
    const std::size_t allocations = AllocationCount();
    // Every ability needs at least one modifier, as front() on an empty list is undefined.
    for (auto _ : state)
        for (const Ref<Ability>& ability : catalogue)
            benchmark::DoNotOptimize(abilities.CalculateModifier(ability->AbilityName, ability->Modifiers.front().Type, 10));
    const std::size_t made = AllocationCount() - allocations;
    state.counters["allocations (goal 0)"] = static_cast<double>(made);
    state.SetItemsProcessed(state.iterations() * std::ssize(catalogue));
}
BENCHMARK(CalculateEveryModifier)->Iterations(100'000);

} // namespace
} // namespace Kwex::Valdor
