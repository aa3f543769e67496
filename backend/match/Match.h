#pragma once

#include "backend/match/MatchSwitches.h"
#include "backend/match/Round.h"

namespace Kwex::Backend {

/// Who is in a match, who plays its next round, and what each has earned. It knows no hub, socket or clock.
class Match {
public:
    /// Bots fill the field.
    Match(const Backend::Content& content, const Backend::Mode& mode, std::string language, const std::vector<Entrant>& entrants,
        int field, const MatchSwitches& switches, std::optional<RoundOrder> order = {});

    /// Uses up the switches' next game.
    RoundSetup NextRound(MatchSwitches& switches);
    /// Takes an ended round's verdicts. Gives the hub's RoundResult.
    json::object Conclude(const Round& round);
    /// After the final, or when no two are left to play one.
    bool IsOver() const { return Over; }

    /// Takes a human out, and gives what to book. `current` is the round that is open, if it isn't concluded yet.
    MatchOutcome Release(const Guid& player, Round* current);
    /// Those not released yet, spectators too.
    std::vector<Guid> Humans() const;
    /// Whether another round follows. Who has been left alone since the last one has won.
    bool GoesOn();

    const Guid Id = Guid::New();
    const Backend::Mode& Mode;

private:
    struct Member {
        Entrant Who;
        bool IsIn = true;
        MatchOutcome Outcome;
    };

    void AddBots(int field);
    const MiniGame& DrawGame(const ModeRound& round, MatchSwitches& switches);
    Member* Find(const Guid& id);

    const Backend::Content& Content;
    std::string Language;
    std::optional<RoundOrder> Order;
    Backend::Dice Dice;
    std::vector<Member> Members;
    int Rounds = 0;
    bool Over = false;
};

} // namespace Kwex::Backend
