#pragma once
#include "backend/match/rules/Rules.h"

#include <array>
#include <map>
#include <set>

namespace Kwex::Backend {

class Lexicon;

/// What both flag rounds share: two teams carry letters home from a row of bases, and score with a word for each.
class FlagRules : public Rules {
public:
    static constexpr int BaseCount = 5;

    struct Hint {
        int Category = 0;
        std::string Word;
    };

    void Open() override;
    void Tick(TimeSpan playTime) override;
    /// The leaders qualify.
    void Finish() override;
    void OnCommand(RoundPlayer& player, const GameCommand& command) override;
    void OnSent(RoundPlayer& player, CommandCode code, bool acknowledged) override;
    void WriteIdentity(EntityWriter& out, const RoundPlayer& player) const override;
    void WriteLasting(EntityWriter& out, const RoundPlayer& receiver) const override;
    void WriteRound(EntityWriter& out, const RoundPlayer& receiver) const override;
    void WritePlayer(EntityWriter& out, const RoundPlayer& player, const RoundPlayer& receiver) const override;
    void WriteSnapshot(EntityWriter& out, const RoundPlayer& receiver) const override;

    // For the switches.
    /// An answer that would count now. Nothing for one who holds no letter.
    std::optional<Hint> RightWordFor(const RoundPlayer& player) const;
    void SetScores(int first, int second);
    /// `Score` then counts for any pawn, with or without a letter.
    bool AreScoresFree = false;

protected:
    struct Side {
        EntityId Entity = 0;
        int Score = 0;
        int ScoredAs = 0;                 ///< Counts the round's points: of equal scores, the lower had it first.
        std::vector<std::uint8_t> IsOpen; ///< By category.
        std::set<std::string> UsedWords;
    };

    FlagRules(Backend::Round& round, int categoryCount, TimeSpan blankTime);

    virtual bool IsDecided(TimeSpan playTime) const = 0;
    /// Of equal scores, which side wins. Nothing leaves it to the lot.
    virtual std::optional<int> BreakTie() const = 0;
    /// The point is counted, and the category closed.
    virtual void OnAnswered(Side& /*side*/, const std::string& /*word*/) {}
    virtual void OnBotScored(Side& /*side*/) {}

    std::array<Side, 2> Sides;

private:
    struct Base {
        char Letter = 0; ///< 0 while it is blank.
        TimeSpan RefillsAt;
    };

    struct Runner {
        int Side = 0;
        char Flag = 0;
        bool IsConfirmed = false; ///< Its flag stays until the driver has acknowledged that.
        char HeldLetter = 0;
        TimeSpan DizzyUntil;
        TimeSpan InvincibleUntil;
    };

    void DealLetter(Base& base);
    void Grab(Runner& runner, std::size_t base);
    void Tackle(const Runner& tackler, const RoundPlayer* carrier);
    void Capture(const RoundPlayer& player, Runner& runner);
    void Answer(RoundPlayer& player, Runner& runner, std::size_t category, const std::string& answer);
    void NoteRefusal(std::size_t category, char letter, const std::string& answer) const;
    void AddPoint(RoundPlayer& player, Runner& runner);
    bool HasHandsFree(const Runner& runner) const { return !runner.Flag && Round.PlayTime() >= runner.DizzyUntil; }
    bool HasAnybody(int side) const;
    int Winner();

    const Lexicon& Words;
    const int CategoryCount;
    const TimeSpan BlankTime;
    std::vector<int> Categories; ///< The lexicon's numbers, the easiest first.
    std::string Letters;
    std::array<Base, BaseCount> Bases;
    std::map<EntityId, Runner> Runners;
    int PointsGiven = 0;
};

} // namespace Kwex::Backend
