/*
 * Plays the flag round against the clock. Until regular time is up no score decides it; from then
 * on a lead does, and a level score plays on until a point parts the sides.
 */
#include "backend/match/rules/flags/TimedFlagRules.h"

namespace Kwex::Backend {

static constexpr int CategoriesOnTime = 6;
static constexpr TimeSpan QuickRefill = TimeSpan::FromSeconds(4);
static constexpr TimeSpan GoldenTime = TimeSpan::FromSeconds(60);

TimedFlagRules::TimedFlagRules(Backend::Round& round) : FlagRules(round, CategoriesOnTime, QuickRefill) {}

TimeSpan TimedFlagRules::RegularTime() const
{
    // A limit of 180 seconds gives 120 of regular time; one of 60 or less is used whole.
    return Round.Setup.Limit > GoldenTime ? Round.Setup.Limit - GoldenTime : Round.Setup.Limit;
}

void TimedFlagRules::Open()
{
    FlagRules::Open();
    Round.SetCountdown(RegularTime(), RegularTime()); // the client shows no player without one
}

void TimedFlagRules::Tick(TimeSpan playTime)
{
    FlagRules::Tick(playTime);
    // The base ticks first, so a round that has ended by then doesn't turn golden.
    IsGolden |= !Round.HasEnded() && playTime >= RegularTime();
}

bool TimedFlagRules::IsDecided(TimeSpan playTime) const
{
    return playTime >= RegularTime() && Sides[0].Score != Sides[1].Score;
}

void TimedFlagRules::OnAnswered(Side& side, const std::string& word)
{
    side.UsedWords.insert(word);
    // Closing the last category opens all again, but the used words stay used.
    if (std::ranges::count(side.IsOpen, 1) == 0)
        std::ranges::fill(side.IsOpen, 1);
}

void TimedFlagRules::WriteRound(EntityWriter& out, const RoundPlayer& receiver) const
{
    FlagRules::WriteRound(out, receiver);
    if (IsGolden)
        out.Add(ComponentCode::GoldenScore);
}

} // namespace Kwex::Backend
