#pragma once
#include "backend/match/rules/SurvivalRules.h"

namespace Kwex::Backend {

/// Clients work out pillars, flood and monsters from the seed. The server only passes on which monsters have hit someone.
class RisingPlatformRules final : public SurvivalRules {
public:
    using SurvivalRules::SurvivalRules;

    void OnCommand(RoundPlayer& player, const GameCommand& command) override;
    void WriteSnapshot(EntityWriter& out, const RoundPlayer& receiver) const override;
    double DumbnessOf(const RoundPlayer& bot) const override { return bot.Who.Dumbness / 2; }

private:
    struct Monster {
        EntityId Entity = 0;
        std::uint8_t Id = 0;
        bool IsAlive = true;
        TimeSpan ChangedAt;
    };

    std::vector<Monster> Monsters; // also those that are no longer sent, or a late `On` would bring one back
};

} // namespace Kwex::Backend
