#include "engine/base/Records.h"
#include "game/wire/party/PartyMessages.h"
#include "game/wire/player/PlayerInfoNotification.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

// From the text of a hub message to the domain's record. The yardstick is 1 ms of the main thread.
namespace Kwex::Valdor {
namespace {

void PartyUpdateOfSixSlots(benchmark::State& state)
{
    const PlayerIdentificavel local(Guid::New());
    std::string slots;
    for (int slot = 0; slot < 6; slot++) {
        slots += fmt::format(
            R"({}{{"playerId":"{}","host":false,"ready":true,"online":true,"custom":{{"skinId":2,"skinColorId":1}},)"
            R"("power":{{"powerValue":3}},"profile":{{"username":"Lia","avatarUrl":"pictures/avatar-lia.png"}},)"
            R"("level":{{"levelNumber":4}}}})",
            slot == 0 ? "" : ",", (slot == 5 ? local.Id : Guid::New()).ToString());
    }
    const std::string json = R"({"matchMode":"classic","code":"ABC234","state":"Forming","slots":[)" + slots + "]}";
    const MatchModeConfigList modes({MakeRef<MatchModeConfig>()});
    modes.Configs[0]->MatchMode = "classic";

    for (auto _ : state)
        benchmark::DoNotOptimize(ReadRecord<Wire::PartyUpdate>(json, RecordRules::Hub()).ToDomain(local, 6, modes));
}
BENCHMARK(PartyUpdateOfSixSlots)->Unit(benchmark::kMicrosecond);

void PlayerPushWith300Friends(benchmark::State& state)
{
    std::string friends;
    for (int i = 0; i < 300; i++)
        friends += fmt::format(R"({}"{}")", i == 0 ? "" : ",", Guid::New().ToString());
    const std::string json = R"({"bank":{"coins":120,"gems":7},"friendship":{"invites":[],"friends":[)" + friends + "]}}";

    for (auto _ : state)
        benchmark::DoNotOptimize(ReadRecord<Wire::PlayerInfoNotification>(json, RecordRules::Hub()).ToDomain(nullptr, nullptr));
}
BENCHMARK(PlayerPushWith300Friends)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Kwex::Valdor
