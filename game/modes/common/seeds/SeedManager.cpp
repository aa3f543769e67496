/*
 * Takes the round's seed from the synced session, or makes one locally for onboarding. Sync looks
 * for a seed just while ServerSeed is null, so one set by InitInOnboardingMode stays.
 */
#include "game/modes/common/seeds/SeedManager.h"

#include "framework/logging/Log.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void SeedManager::Describe(TypeBuilder<SeedManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Seed.SeedManager");
    type.Base<Component>();
}
LIST_TYPE(SeedManager);

void SeedManager::InitInOnboardingMode(std::uint8_t seed)
{
    ServerSeed = MakeRef<Ecs::Seed>();
    ServerSeed->Value = seed;
}

bool SeedManager::ShouldRunSync() const
{
    return OrbisSyncSystem->Any<Ecs::Seed>();
}

void SeedManager::Sync()
{
    // Later ticks stop at the null test, so the line is logged once.
    if (!ServerSeed && OrbisSyncSystem->TryFirst(ServerSeed))
        Log::I(this, fmt::format("ServerSeed: {}", ServerSeed->Value));
}

} // namespace Kwex::Valdor
