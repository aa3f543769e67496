#pragma once
#include "backend/match/rules/turns/TurnRules.h"

#include <map>

namespace Kwex::Backend {

/// Rock-paper-scissors tag: each turn deals the hands, and then counts who catches whom.
class TagRules final : public TurnRules {
public:
    explicit TagRules(Backend::Round& round) : TurnRules(round, {6, 14}) {}

    void OnCommand(RoundPlayer& player, const GameCommand& command) override;
    void WriteRound(EntityWriter& out, const RoundPlayer& receiver) const override;
    void WritePlayer(EntityWriter& out, const RoundPlayer& player, const RoundPlayer& receiver) const override;

private:
    enum Steps { Shuffle = 1, Tag = 2 };

    /// The wire's numbers. Each beats the next, and the last the first.
    enum class Symbol : std::uint8_t { None = 0, Paper = 1, Rock = 2, Scissors = 3 };

    struct Hand {
        Symbol Held = Symbol::None;
        Symbol Before = Symbol::None;
        bool IsCaught = false;
    };

    void BeginStep() override;
    std::vector<Symbol> DrawFor(const std::vector<RoundPlayer*>& players);
    bool CanAnyoneBeCaught();

    std::map<EntityId, Hand> Hands; // a spectator has none
};

} // namespace Kwex::Backend
