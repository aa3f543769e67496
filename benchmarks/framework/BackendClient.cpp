/*
 * Measures how an answer of about one megabyte becomes records. The first benchmark parses the
 * plain text and sets its time against two bare simdjson parses. The second sends the same text,
 * zipped and encrypted, through ApiCaller, with CannedAnswer in place of a network. There the main
 * thread waits for a post to its queue and runs it, and its own share is counted apart from the
 * total.
 */
#include "benchmarks/support/Clocks.h"
#include "engine/host/Engine.h"
#include "framework/api/ApiCaller.h"
#include "framework/api/GZipper.h"
#include "framework/services/TolvoServiceCode.h"

#include <benchmark/benchmark.h>

#include <simdjson.h>

namespace Kwex::Tamber {
namespace {

struct Prize {
    static void Describe(TypeBuilder<Prize>& type)
    {
        type.Name("Bench.Prize");
        type.Member("Kind", &Prize::Kind);
        type.Member("Amount", &Prize::Amount);
        type.Member("Chance", &Prize::Chance);
    }
    std::string Kind;
    int Amount = 0;
    float Chance = 0;
};

// Mixes an identifier, texts, a flag, an optional, a time span and a nested list, so that parsing
// meets many kinds of member.
struct Offer {
    static void Describe(TypeBuilder<Offer>& type)
    {
        type.Name("Bench.Offer");
        type.Member("Id", &Offer::Id);
        type.Member("Title", &Offer::Title);
        type.Member("Picture", &Offer::Picture);
        type.Member("IsEnabled", &Offer::IsEnabled);
        type.Member("Level", &Offer::Level);
        type.Member("Lasts", &Offer::Lasts);
        type.Member("Prizes", &Offer::Prizes);
    }
    Guid Id;
    std::string Title;
    std::string Picture;
    bool IsEnabled = false;
    std::optional<int> Level;
    TimeSpan Lasts;
    std::vector<Prize> Prizes;
};

using Offers = std::vector<Offer>;

/// An envelope of one megabyte.
const std::string& ConfigurationText()
{
    // Built in the first call and kept, so later calls cost nothing. Both benchmarks fetch it
    // before their timed loops.
    static const std::string text = [] {
        Offers offers;
        for (int i = 0; i < 3000; i++)
            offers.push_back({Guid::New(), fmt::format("Offer {}", i),
                fmt::format("https://valdor.example/pictures/offer-{}.png", i), i % 2 == 0, i % 50, TimeSpan::FromMinutes(i),
                {{"Coins", i, 0.25f}, {"Gems", i % 90, 0.5f}, {"Cards", i % 7, 0.125f}, {"Skin", 1, 0.125f}}});
        return R"({"Ok":true,"Status":0,"Msg":"","Record":)" + WriteRecord(offers) + '}';
    }();
    return text;
}

double SecondsOf(const auto& work)
{
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

/// In turns with its yardsticks, so that a busy machine slows all alike. Freeing the records is not counted.
void ParseOneMegabyteToRecords(benchmark::State& state)
{
    const std::string& text = ConfigurationText();
    // Lives through all iterations and can reuse its buffers, whereas the other yardstick makes
    // and destroys a parser inside its measured time.
    simdjson::dom::parser warm;
    double ours = 0;
    double withNewParser = 0;
    double withWarmParser = 0;
    for (auto _ : state) {
        Ref<ApiResponseModelOf<Offers>> read;
        // Only this span is reported as the iteration's time; the two parses after it just feed
        // the ratios.
        const double seconds = SecondsOf([&] { read = ReadRecord<decltype(read)>(text, RecordRules::Api()); });
        state.SetIterationTime(seconds);
        ours += seconds;
        withNewParser += SecondsOf([&] {
            simdjson::dom::parser parser;
            benchmark::DoNotOptimize(parser.parse(text).error());
        });
        withWarmParser += SecondsOf([&] { benchmark::DoNotOptimize(warm.parse(text).error()); });
    }
    state.counters["megabytes"] = static_cast<double>(text.size()) / 1e6;
    // A ratio of two sums over the same iterations, so their number cancels out: 30 ms against 15
    // ms gives 2.
    state.counters["times a new simdjson DOM"] = ours / withNewParser;
    state.counters["times a reused one"] = ours / withWarmParser;
    state.SetLabel("goal: at most 2");
}
BENCHMARK(ParseOneMegabyteToRecords)->UseManualTime();

// Answers without suspending and ignores what is asked, so the time measured is that of the
// caller's own work. Answer must be filled in before the first call.
struct CannedAnswer final : Shared, IHttpCaller {
    Task<BodyResponse> PostJson(UriCode, HttpData, ProgressReceiver) override { co_return Answer; }
    Task<BodyResponse> GetBytes(UriCode, ProgressReceiver) override { co_return Answer; }
    Task<BodyResponse> GetString(UriCode, ProgressReceiver) override { co_return Answer; }
    Task<HttpResponseOf<bool>> Get204(UriCode) override { co_return {}; }

    BodyResponse Answer;
};

void DecryptUnpackAndParseOneMegabyte(benchmark::State& state)
{
    Engine engine(Folders::ThrowAway());
    const auto crypto = MakeRef<BaseCrypto>(Guid::New());
    const auto http = MakeRef<CannedAnswer>();
    // Zipped first and encrypted second, so reading has to decrypt before it unpacks. The header
    // announces both, and the caller gets the same crypto object, without which the answer
    // couldn't be read.
    http->Answer = {{.Headers = {{"vexo-response", "gzip,crypto"}}}, crypto->Encrypt(GZipper::Zip(ConfigurationText()))};
    const auto api = MakeRef<ApiCaller>(http, crypto, ApiOptions{});
    api->SetupLanguage("en");
    double onMain = 0;
    for (auto _ : state) {
        // Subtracting the clock before and adding it after leaves the time between: -5.000 + 5.002
        // adds 2 ms. The wait below lies outside both pairs.
        onMain -= SecondsOn();
        const auto call = api->Call<Offers>(TolvoServiceEndPointCode::Language_List, WithToken::No);
        onMain += SecondsOn();
        // Nothing can be run until the answer is posted. Sleeping leaves the processor to other
        // threads, but may lengthen an iteration by 100 µs or a little more.
        while (engine.Queue.IsEmpty())
            std::this_thread::sleep_for(std::chrono::microseconds(100));
        onMain -= SecondsOn();
        // One snapshot has to complete the call, since its result is read directly afterwards.
        engine.Queue.RunSnapshot();
        onMain += SecondsOn();
        if (call.Result().Fail())
            state.SkipWithError("The answer was not read.");
    }
    state.counters["µs on the main thread"] = onMain * 1e6 / static_cast<double>(state.iterations());
}
// Wall time, because the main thread sleeps through part of the work and its processor time would
// miss that.
BENCHMARK(DecryptUnpackAndParseOneMegabyte)->UseRealTime();

} // namespace
} // namespace Kwex::Tamber
