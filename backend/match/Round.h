#pragma once

#include "backend/match/Dice.h"
#include "backend/match/RoundPlayer.h"

#include <functional>
#include <memory>
#include <set>

namespace Kwex::Backend {

class Decks;
class Round;
class Rules;

using RulesMaker = std::unique_ptr<Rules> (*)(Round&);

/// All that is settled before a round opens.
struct RoundSetup {
    const Backend::Content& Content;
    const Backend::Mode& Mode;
    const MiniGame& Game;
    RulesMaker MakeRules = nullptr;
    MatchSettings Settings;
    TimeSpan Limit;
    int Number = 1;
    int Places = 1;
    bool IsFinal = false;
    std::string Language = "en";
    std::uint32_t Seed = 0; ///< Of the round's dice. Its low byte is the seed that clients get, unless the rules say otherwise.
    bool IsSeedChosen = false; ///< By a developer, who wants the same content each time.
    std::vector<Entrant> Players;
    std::vector<Entrant> Spectators;
    std::set<std::string>* RefusedAnswers = nullptr; ///< Where the flag rounds note them.
    Backend::Decks* Decks = nullptr;                 ///< Those that all matches deal from.
};

struct PlacedAbility {
    EntityId Entity = 0;
    const AbilityKind* Kind = nullptr;
    std::uint8_t OwnerIndex = 0;
    PackedPosition Position{};
    TimeSpan CreatedAt; ///< In server time.
};

/// A command for the one client that drives a pawn.
struct OneOff {
    EntityId Pawn = 0;
    CommandCode Code{};
};

/// What happens in one round, whoever may be listening: phases, verdicts, abilities. It knows no socket, and its time is what
/// it is told: a span since it opened.
class Round {
public:
    struct Countdown {
        TimeSpan EndsAt; ///< In play time.
        TimeSpan Total;
    };

    static constexpr EntityId OwnEntity = 1;

    explicit Round(RoundSetup setup);
    Round(const Round&) = delete;
    ~Round();

    RoundState State() const { return Phase; }
    bool IsOngoing() const { return Phase == RoundState::Ongoing; }
    bool HasEnded() const { return Phase == RoundState::Ended; }
    TimeSpan Now() const { return Clock; }
    TimeSpan TimeInState() const { return Clock - PhaseBegan; }
    /// Since the intro began; 0 before.
    TimeSpan ServerTime() const { return IntroBegan ? Clock - *IntroBegan : TimeSpan(); }
    /// Since the intro ended; 0 before.
    TimeSpan PlayTime() const { return std::max(ServerTime() - Setup.Settings.Intro, TimeSpan()); }

    /// Those who have left too, and the spectators last. They keep their addresses for the whole round.
    std::span<RoundPlayer> Players() { return Everyone; }
    std::span<const RoundPlayer> Players() const { return Everyone; }
    RoundPlayer* FindPlayer(const Guid& id);
    RoundPlayer* FindEntity(EntityId entity);
    /// For an index that a client names.
    RoundPlayer* FindIndex(int index);
    /// Neither decided nor gone.
    std::vector<RoundPlayer*> Running();
    int CountRunning() const;
    int CountInGame() const;
    /// Who runs or has a place.
    int CountStillIn() const;
    int FreePlaces() const;
    bool IsSpectating(const RoundPlayer& player) const;

    // What rules may do. The first verdict stands, and spectators get none.

    /// Without a place, the next one.
    void Qualify(RoundPlayer& player, std::optional<int> place = {});
    /// The place is behind all who are still in: to rank several, begin with the worst.
    void Eliminate(RoundPlayer& player);
    void AddPoints(RoundPlayer& player, int points);
    /// Clients are shown it from now on. It stands still until play begins, and ends nothing by itself.
    void SetCountdown(TimeSpan left, TimeSpan total) { Shown = {PlayTime() + left, total}; }
    /// Reliably and once; it waits until the pawn has a driver. `Rules::OnSent` tells what became of it.
    void SendToDriver(const RoundPlayer& player, CommandCode code) { OneOffs.push_back({player.Entity, code}); }
    EntityId NewEntity() { return ++LastEntity; }
    /// Who is still running is eliminated.
    void End();

    // What the server tells it. Senders have been checked.

    /// Moves the clock only, for what arrives between ticks.
    void SetClock(TimeSpan now);
    void Tick(TimeSpan now);
    void BeginIntro();
    void TakeFrame(RoundPlayer& player, const Movement& movement);
    void TakeCommand(RoundPlayer& player, const GameCommand& command);
    void CreateAbility(const RoundPlayer& owner, const AbilityKind& kind, const PackedPosition& position);
    void DestroyAbility(EntityId entity);
    void Leave(RoundPlayer& player);
    /// Lets the rules look for the end, after a verdict that wasn't theirs.
    void Judge();
    /// The rules give the open verdicts, and the round ends.
    void Finish();

    // What the server reads.

    Backend::Rules& Rules() const { return *Judging; }
    const std::optional<Countdown>& ShownCountdown() const { return Shown; }
    const std::vector<PlacedAbility>& Abilities() const { return Placed; }
    /// Of ended abilities and players who left. It only grows.
    const std::vector<EntityId>& Destroyed() const { return Gone; }

    const RoundSetup Setup;
    Backend::Dice Dice;
    /// The server takes out what it can deliver.
    std::vector<OneOff> OneOffs;

private:
    void Enter(RoundState state, TimeSpan at);
    void JudgeFallen();
    void Decide(RoundPlayer& player, bool qualified, int place);
    void EndOldAbilities();

    std::vector<RoundPlayer> Everyone;
    std::unique_ptr<Backend::Rules> Judging;
    RoundState Phase = RoundState::Connecting;
    std::vector<RoundPlayer*> Fallen; // since the last tick, by their clients' word
    TimeSpan Clock;
    TimeSpan PhaseBegan;
    std::optional<TimeSpan> IntroBegan;
    std::optional<Countdown> Shown;
    std::vector<PlacedAbility> Placed;
    std::vector<EntityId> Gone;
    EntityId LastEntity = OwnEntity;
    int LastPlace = 0;
    int Scorings = 0;
};

} // namespace Kwex::Backend
