/*
 * Measures how long the text service takes to find one string by its key once all strings are
 * loaded. The keys are gathered before the timed loop, and each iteration looks up the whole list.
 */
#include "framework/locale/LocaleService.h"
#include "game/services/ValdorConfig.h"
#include "game/services/texts/TextService.h"
#include "tests/support/ServiceTest.h"

#include <benchmark/benchmark.h>

namespace Kwex::Valdor {
namespace {

using namespace Tamber;

struct LoadedTexts final : ServiceTest {
    LoadedTexts()
    {
        Start();
        Add<ILocaleService, LocaleService>(ValdorConfig::LocalLanguages())->CreateOfflineLocale();
        Texts = Add<ITextService, TextService>();
        Await(Texts->LoadStrings());
    }
    void TestBody() override {}

    Ref<ITextService> Texts;
};

void LookUpEveryText(benchmark::State& state)
{
    const LoadedTexts loaded;
    std::vector<TextKey> keys;
    for (const EnumerationName& name : TypeOf<TextKey>().Names)
        if (name.Value != 0)
            keys.push_back(static_cast<TextKey>(name.Value));
    for (auto _ : state)
        for (const TextKey key : keys)
            benchmark::DoNotOptimize(loaded.Texts->GetString(key));
    // Counting look-ups rather than iterations gives a rate for each key: with 1000 keys, an
    // iteration of 50 µs is 50 ns a look-up.
    state.SetItemsProcessed(state.iterations() * std::ssize(keys));
    state.SetLabel("goal: under 50 ns");
}
BENCHMARK(LookUpEveryText);

} // namespace
} // namespace Kwex::Valdor
