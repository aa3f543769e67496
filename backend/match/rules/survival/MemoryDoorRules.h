#pragma once
#include "backend/match/rules/survival/LastSecondRules.h"

namespace Kwex::Backend {

/// Clients draw the sweets from the seed. Where the first order would be one sweet three times, there is nothing to remember.
class MemoryDoorRules final : public LastSecondRules {
public:
    using LastSecondRules::LastSecondRules;

    static bool BeginsWithOneSweet(std::uint8_t seed);

    void Open() override;
    std::uint8_t SeedForClients() const override { return Seed; }

private:
    std::uint8_t Seed = 0;
};

} // namespace Kwex::Backend
