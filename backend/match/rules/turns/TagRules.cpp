/*
 * Deals rock-paper-scissors hands on entering Shuffle, and during Tag lets a player catch the one
 * a command names if the hunter's symbol beats the other's. Hands, keyed by entity, is what the
 * dealing, catching and writing share. A step must have dealt a hand before a command asks for it,
 * because the lookups there use at(), which throws for an entity without one.
 */
#include "backend/match/rules/turns/TagRules.h"

#include <set>

namespace Kwex::Backend {

void TagRules::BeginStep()
{
    if (Step != Shuffle)
        return;
    for (auto& [entity, hand] : Hands)
        hand.IsCaught = false;

    const std::vector<RoundPlayer*> players = Round.Running();
    const std::vector<Symbol> symbols = DrawFor(players);
    for (std::size_t i = 0; i < players.size(); i++) {
        Hand& hand = Hands[players[i]->Entity];
        // Before gets last turn's symbol, so DrawFor can look two turns back: after Rock and Rock,
        // a third Rock is refused.
        hand.Before = std::exchange(hand.Held, symbols[i]);
    }
}

/// Groups as even as can be, and for nobody the same symbol a third time running. Many draws fit, so it draws until one does.
std::vector<TagRules::Symbol> TagRules::DrawFor(const std::vector<RoundPlayer*>& players)
{
    std::array kinds{Symbol::Paper, Symbol::Rock, Symbol::Scissors};
    std::vector<Symbol> symbols(players.size());
    const auto fits = [&] {
        for (std::size_t i = 0; i < players.size(); i++)
            if (const Hand& hand = Hands[players[i]->Entity]; hand.Held == symbols[i] && hand.Before == symbols[i])
                return false;
        return true;
    };

    // After leavers, those who remain may all be barred from one symbol. Even groups then go first.
    constexpr int MostDraws = 1000;
    // The first draw is unconditional, since the untouched None values could pass the check. If no
    // draw fits, the last one stands.
    for (int draw = 0; draw == 0 || (draw < MostDraws && !fits()); draw++) {
        // This decides which symbols get the extra players, and the second shuffle who holds them:
        // of four players, two share one symbol.
        Round.Dice.Shuffle(kinds);
        for (std::size_t i = 0; i < symbols.size(); i++)
            symbols[i] = kinds[i % kinds.size()];
        Round.Dice.Shuffle(symbols);
    }
    return symbols;
}

void TagRules::OnCommand(RoundPlayer& player, const GameCommand& command)
{
    if (command.Code != CommandCode::Tag || !command.Value || !ActsIn(Tag, player))
        return;
    const RoundPlayer* const named = Round.FindIndex(*command.Value);
    if (!named || !named->IsRunning())
        return;

    const Hand& hunter = Hands.at(player.Entity);
    Hand& prey = Hands.at(named->Entity);
    // Steps round the circle: Paper gives 1 % 3 + 1 = 2, Rock; Scissors gives 3 % 3 + 1 = 1,
    // Paper.
    const bool beats = static_cast<int>(hunter.Held) % 3 + 1 == static_cast<int>(prey.Held);
    if (!beats || hunter.IsCaught || prey.IsCaught)
        return;
    prey.IsCaught = true;
    Round.AddPoints(player, 1);

    constexpr TimeSpan WayToTheCage = TimeSpan::FromSeconds(3);
    if (!CanAnyoneBeCaught())
        EndStepWithin(WayToTheCage);
}

/// Of two different symbols, one always beats the other.
bool TagRules::CanAnyoneBeCaught()
{
    std::set<Symbol> held;
    for (const RoundPlayer* const player : Round.Running())
        if (const Hand& hand = Hands.at(player->Entity); !hand.IsCaught)
            held.insert(hand.Held);
    return held.size() > 1;
}

void TagRules::WriteRound(EntityWriter& out, const RoundPlayer& receiver) const
{
    TurnRules::WriteRound(out, receiver);
    FieldWriter& fields = out.Add(ComponentCode::JkpTurn);
    WriteCode(fields, Turn);
    WriteStep(fields);
}

void TagRules::WritePlayer(EntityWriter& out, const RoundPlayer& player, const RoundPlayer&) const
{
    const auto hand = Hands.find(player.Entity);
    if (hand == Hands.end())
        return;
    WriteCode(out.Add(ComponentCode::Symbol), hand->second.Held);
    if (hand->second.IsCaught)
        out.Add(ComponentCode::JkpTagged);
}

} // namespace Kwex::Backend
