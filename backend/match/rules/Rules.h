#pragma once

#include "backend/match/Round.h"
#include "backend/match/wire/EntityWriter.h"

namespace Kwex::Backend {

/// A game's rules; one object a round. Most build on `RaceRules`, `SurvivalRules` or `ScoreRules`, and call what they override.
/// Left as they are, these let the round run to its limit and give the places to the most points.
///
/// No rule may need a bot's position: a client that drives every player sends none.
class Rules {
public:
    explicit Rules(Backend::Round& round) : Round(round) {}
    virtual ~Rules() = default;

    /// Before anyone has joined: choose content, with `Round.Dice` and in `Round.Setup.Language`; set indices and teams.
    virtual void Open() {}
    /// Each tick of play, for turns, timers and the end. Also after each command, verdict and leaver, and so maybe before play,
    /// when the time is 0. Verdicts given by the rules themselves don't call it again.
    virtual void Tick(TimeSpan /*playTime*/) {}
    /// Gives the open verdicts, at the limit or by a switch. The round then ends, and who has none is eliminated.
    virtual void Finish();

    /// Any command but `Eliminate`, until the end, from who may speak for the player. That may be a spectator, or decided.
    virtual void OnCommand(RoundPlayer&, const GameCommand&) {}
    /// What `SendToDriver` sent was acknowledged, or given up because the driver has joined again, gone or changed.
    virtual void OnSent(RoundPlayer&, CommandCode, bool /*acknowledged*/) {}
    virtual void OnLeft(RoundPlayer&) {}

    /// What a player who has just been decided enters for the record: milliseconds or points, as the game's kind says.
    virtual std::optional<int> ResultOf(const RoundPlayer& player) const;
    /// From which every client draws the same obstacles.
    virtual std::uint8_t SeedForClients() const { return static_cast<std::uint8_t>(Round.Setup.Seed); }
    /// What the bot's host is told, from 0 to 1.
    virtual double DumbnessOf(const RoundPlayer& bot) const { return bot.Who.Dumbness; }

    // For the welcome, which a client has whole before its first snapshot.

    /// Adds components to a player's identity.
    virtual void WriteIdentity(EntityWriter&, const RoundPlayer&) const {}
    /// Begins entities of the game's own, in course order. Each must fit one datagram.
    virtual void WriteLasting(EntityWriter&, const RoundPlayer& /*receiver*/) const {}

    // For each snapshot. With a full field these three share 270 bytes.

    /// Adds components to the round's entity.
    virtual void WriteRound(EntityWriter&, const RoundPlayer& /*receiver*/) const {}
    /// Adds components to a player's entity.
    virtual void WritePlayer(EntityWriter&, const RoundPlayer&, const RoundPlayer& /*receiver*/) const {}
    /// Begins entities of the game's own, the oldest first: where room is short, the first are left out.
    virtual void WriteSnapshot(EntityWriter&, const RoundPlayer& /*receiver*/) const {}

protected:
    /// All who began the round: by points, then by who had them first; leavers last.
    std::vector<RoundPlayer*> Ranking() const;
    /// Of those who still run, all humans if so asked; then bots, the least dumb first, for as long as places are free.
    void FillPlaces(bool withHumans, std::optional<int> sharedPlace);

    Backend::Round& Round;
};

} // namespace Kwex::Backend
