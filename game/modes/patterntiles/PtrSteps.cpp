/*
 * Works out the steps of the pattern tiles, each starting where the one before it ends.
 * PtrShowingNewHintStep draws the hints from its seed, and the two steps after it copy them, so
 * the tiles that drop are those the hint ruled out.
 */
#include "game/modes/patterntiles/PtrSteps.h"

#include "engine/base/Text.h"
#include "game/modes/patterntiles/PtrTileRandomizer.h"

namespace Kwex::Valdor {

// Which mark goes is drawn too, each of the three being one entry of Ways.
static void DisableAnyMark(PtrSection& hint, SeededRandom random)
{
    constexpr std::array Ways{&PtrSection::DisableShape, &PtrSection::DisableColor, &PtrSection::DisableNumber};
    (hint.*Ways[static_cast<std::size_t>(random.Next(0, Ways.size()))])();
}

BasePtrStep::BasePtrStep(TimeSpan startTime, TimeSpan duration, std::uint8_t serverSeed, int turnNumber)
    : BaseStep(startTime, serverSeed, turnNumber)
{
    Duration = duration;
}

BasePtrStep::BasePtrStep(const BasePtrStep& before, TimeSpan duration, int turnNumber)
    : BasePtrStep(before.EndTime(), duration, before.ServerSeed, turnNumber)
{
}

std::uint32_t BasePtrStep::CalculateSeed() const
{
    constexpr std::uint32_t TurnStride = 7777;
    // Turn 2 with server seed 5 gives 2 * 7777 + 5 = 15559 plus the name's hash. The sum is
    // unsigned, so an overflow wraps round in the same way on every client.
    return static_cast<std::uint32_t>(TurnNumber) * TurnStride + ServerSeed + NameHash();
}

std::string BasePtrStep::ToString() const
{
    return ReplaceAll(ReplaceAll(Split(FullName(), '.').back(), "Ptr", ""), "Step", "");
}

PtrPlayingIntroStep::PtrPlayingIntroStep(TimeSpan now, TimeSpan introEnd, std::uint8_t serverSeed)
    : BasePtrStep(now, introEnd - now, serverSeed, 1)
{
}

// The ten days only stand in for an open end, until SetFinished sets the real one. The turn number
// stays the same.
PtrWaitingToClickOnboardingDialogStep::PtrWaitingToClickOnboardingDialogStep(const BasePtrStep& before)
    : BasePtrStep(before, TimeSpan::FromDays(10), before.TurnNumber)
{
}

PtrShowingNewHintStep::PtrShowingNewHintStep(const BasePtrStep& before, int turnNumber, std::optional<PtrSection> onboardingFirst)
    : PtrStepWithHint(before, TimeSpan::FromSeconds(3), turnNumber)
{
    // The order of the draws is part of the result: another order would give other hints for the
    // same seed.
    PtrTileRandomizer deck(Seed());
    // The first hint never tells the shape and the second never the colour; only the third leaves
    // it to chance.
    SectionsHint.emplace_back(onboardingFirst ? *onboardingFirst : deck.Next()).DisableShape();
    SectionsHint.emplace_back(deck.Next()).DisableColor();
    if (!onboardingFirst)
        DisableAnyMark(SectionsHint.emplace_back(deck.Next()), SeededRandom(Seed()));
}

// Keeps the turn number and the hints, so it belongs to the same turn.
PtrWaitingToHideTilesStep::PtrWaitingToHideTilesStep(const PtrShowingNewHintStep& before)
    : PtrStepWithHint(before, TimeSpan::FromSeconds(5), before.TurnNumber)
{
    SectionsHint = before.SectionsHint;
}

PtrHidingTilesStep::PtrHidingTilesStep(const PtrWaitingToHideTilesStep& before)
    : PtrStepWithHint(before, TimeSpan::FromSeconds(3), before.TurnNumber)
{
    SectionsHint = before.SectionsHint;
}

} // namespace Kwex::Valdor
