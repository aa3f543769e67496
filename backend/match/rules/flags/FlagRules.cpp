#include "backend/match/rules/flags/FlagRules.h"

#include "backend/data/Content.h"
#include "backend/data/Lexicon.h"
#include "backend/match/rules/flags/Teams.h"
#include "engine/base/Text.h"

#include <numeric>
#include <ranges>

namespace Kwex::Backend {
namespace {

constexpr TimeSpan InvincibleTime = TimeSpan::FromMilliseconds(1500);
constexpr TimeSpan DizzyTime = TimeSpan::FromMilliseconds(1500);
constexpr std::size_t MostRefusalsKept = 1000;

std::uint8_t TeamCodeOf(int side)
{
    return static_cast<std::uint8_t>(side + 1);
}

std::string TextOfLetter(char letter)
{
    return letter ? std::string(1, letter) : std::string();
}

} // namespace

FlagRules::FlagRules(Backend::Round& round, int categoryCount, TimeSpan blankTime)
    : Rules(round), Words(round.Setup.Content.LexiconFor(round.Setup.Language)), CategoryCount(categoryCount),
      BlankTime(blankTime)
{
}

void FlagRules::Open()
{
    for (const auto& [entity, side] : FormTeams(Round.Players()))
        Runners[entity].Side = side;

    Categories.resize(Words.CategoryCount());
    std::iota(Categories.begin(), Categories.end(), 0);
    Round.Dice.Shuffle(Categories);
    Categories.resize(CategoryCount);
    std::ranges::sort(Categories);
    Letters = Words.LettersFor(Categories);

    for (Base& base : Bases)
        DealLetter(base);
    for (Side& side : Sides) {
        side.Entity = Round.NewEntity();
        side.IsOpen.assign(Categories.size(), 1);
    }
}

void FlagRules::DealLetter(Base& base)
{
    std::string free = Letters;
    for (const Base& other : Bases)
        std::erase(free, other.Letter);
    base.Letter = Round.Dice.Pick(free);
}

void FlagRules::Tick(TimeSpan playTime)
{
    for (Base& base : Bases)
        if (!base.Letter && playTime >= base.RefillsAt)
            DealLetter(base);
    if (!HasAnybody(0) || !HasAnybody(1) || IsDecided(playTime))
        Round.Finish();
}

bool FlagRules::HasAnybody(int side) const
{
    return std::ranges::any_of(Round.Players(), [&](const RoundPlayer& player) {
        return (player.IsRunning() || (player.IsQualified() && !player.HasLeft)) && Runners.at(player.Entity).Side == side;
    });
}

int FlagRules::Winner()
{
    if (HasAnybody(0) != HasAnybody(1))
        return HasAnybody(1);
    if (Sides[0].Score != Sides[1].Score)
        return Sides[1].Score > Sides[0].Score;
    return BreakTie().value_or(Round.Dice.Below(2));
}

void FlagRules::Finish()
{
    const int winner = Winner();
    const std::vector<RoundPlayer*> ranking = Ranking();
    for (RoundPlayer* const player : ranking)
        if (Runners.at(player->Entity).Side == winner)
            Round.Qualify(*player);
    for (RoundPlayer* const player : std::views::reverse(ranking))
        Round.Eliminate(*player);
}

void FlagRules::OnCommand(RoundPlayer& player, const GameCommand& command)
{
    if (!Round.IsOngoing() || !player.IsRunning())
        return;
    Runner& runner = Runners.at(player.Entity);
    if (command.Code == CommandCode::Grab && command.Value) {
        Grab(runner, *command.Value);
    } else if (command.Code == CommandCode::Tackle && command.Value) {
        Tackle(runner, Round.FindIndex(*command.Value));
    } else if (command.Code == CommandCode::Capture) {
        Capture(player, runner);
    } else if (command.Code == CommandCode::PindoAnswer && command.Value) {
        Answer(player, runner, *command.Value, command.Text);
    } else if (command.Code == CommandCode::Score && (AreScoresFree || (player.Who.IsBot && runner.HeldLetter))) {
        AddPoint(player, runner);
        OnBotScored(Sides[runner.Side]);
    }
}

void FlagRules::Grab(Runner& runner, std::size_t base)
{
    if (base >= Bases.size() || !Bases[base].Letter || !HasHandsFree(runner))
        return;
    runner.Flag = std::exchange(Bases[base].Letter, 0);
    runner.HeldLetter = 0;
    runner.InvincibleUntil = Round.PlayTime() + InvincibleTime;
    Bases[base].RefillsAt = Round.PlayTime() + BlankTime;
}

void FlagRules::Tackle(const Runner& tackler, const RoundPlayer* carrier)
{
    if (!carrier || !carrier->IsRunning() || !HasHandsFree(tackler))
        return;
    Runner& rival = Runners.at(carrier->Entity);
    if (rival.Side == tackler.Side || !rival.Flag || rival.IsConfirmed || Round.PlayTime() < rival.InvincibleUntil)
        return;
    rival.Flag = 0;
    rival.DizzyUntil = Round.PlayTime() + DizzyTime;
}

void FlagRules::Capture(const RoundPlayer& player, Runner& runner)
{
    if (!runner.Flag || std::exchange(runner.IsConfirmed, true))
        return;
    runner.HeldLetter = runner.Flag;
    Round.SendToDriver(player, CommandCode::CaptureConfirmation);
}

// A snapshot without the flag that overtook the confirmation would look like a tackle.
void FlagRules::OnSent(RoundPlayer& player, CommandCode code, bool acknowledged)
{
    if (code != CommandCode::CaptureConfirmation)
        return;
    if (acknowledged) {
        Runners.at(player.Entity).Flag = 0;
        Runners.at(player.Entity).IsConfirmed = false;
    } else if (player.IsRunning()) {
        Round.SendToDriver(player, code);
    }
}

void FlagRules::Answer(RoundPlayer& player, Runner& runner, std::size_t category, const std::string& answer)
{
    if (player.Who.IsBot || !runner.HeldLetter)
        return;
    Side& side = Sides[runner.Side];
    const bool isOpen = category < Categories.size() && side.IsOpen[category];
    const auto word = isOpen ? Words.Recognise(Categories[category], runner.HeldLetter, answer) : std::nullopt;
    if (isOpen && !word)
        NoteRefusal(category, runner.HeldLetter, answer);
    if (!word || side.UsedWords.contains(*word))
        return Round.SendToDriver(player, CommandCode::Wrong);

    Round.SendToDriver(player, CommandCode::Correct);
    side.IsOpen[category] = 0;
    AddPoint(player, runner);
    OnAnswered(side, *word);
}

void FlagRules::NoteRefusal(std::size_t category, char letter, const std::string& answer) const
{
    std::set<std::string>* const refused = Round.Setup.RefusedAnswers;
    if (refused && refused->size() < MostRefusalsKept && Orbis::IsValidUtf8(answer) && !Orbis::IsBlank(answer))
        refused->insert(fmt::format("{}, {}, {}: {}", Round.Setup.Language, Words.NameOf(Categories[category]), letter, answer));
}

void FlagRules::AddPoint(RoundPlayer& player, Runner& runner)
{
    runner.HeldLetter = 0;
    Round.AddPoints(player, 1);
    Sides[runner.Side].Score++;
    Sides[runner.Side].ScoredAs = ++PointsGiven;
}

std::optional<FlagRules::Hint> FlagRules::RightWordFor(const RoundPlayer& player) const
{
    if (!player.IsRunning() || !Runners.at(player.Entity).HeldLetter)
        return std::nullopt;
    const Runner& runner = Runners.at(player.Entity);
    const Side& side = Sides[runner.Side];
    for (int category = 0; category < CategoryCount; category++)
        for (const std::string& word : Words.WordsFor(Categories[category], runner.HeldLetter))
            if (side.IsOpen[category] && !side.UsedWords.contains(word))
                return Hint{category, word};
    return std::nullopt;
}

void FlagRules::SetScores(int first, int second)
{
    Sides[0].Score = first;
    Sides[1].Score = second;
}

// The client reads a player's team only once.
void FlagRules::WriteIdentity(EntityWriter& out, const RoundPlayer& player) const
{
    if (!player.OnlyWatches)
        out.Add(ComponentCode::Team).WriteByte(TeamCodeOf(Runners.at(player.Entity).Side));
}

void FlagRules::WriteLasting(EntityWriter& out, const RoundPlayer&) const
{
    out.Begin(Round::OwnEntity);
    out.Add(ComponentCode::PindoCategories).WriteStringList(Orbis::Select(Categories, [this](int number) {
        return Words.NameOf(number);
    }));
}

void FlagRules::WriteRound(EntityWriter& out, const RoundPlayer&) const
{
    std::array<std::string, BaseCount> pool;
    std::ranges::transform(Bases, pool.begin(), TextOfLetter, &Base::Letter);
    out.Add(ComponentCode::PindoLettersPool).WriteStringList(pool);

    const auto pointsOf = [this](int side) { return static_cast<std::uint8_t>(std::clamp(Sides[side].Score, 0, 0xFF)); };
    FieldWriter& scores = out.Add(ComponentCode::GameTeamScore);
    scores.WriteByteList(std::array{TeamCodeOf(0), TeamCodeOf(1)});
    scores.WriteByteList(std::array{pointsOf(0), pointsOf(1)});
}

void FlagRules::WritePlayer(EntityWriter& out, const RoundPlayer& player, const RoundPlayer&) const
{
    if (player.OnlyWatches)
        return;
    const Runner& runner = Runners.at(player.Entity);
    if (runner.Flag)
        out.Add(ComponentCode::Flag).WriteString(TextOfLetter(runner.Flag));
    if (Round.PlayTime() < runner.DizzyUntil)
        out.Add(ComponentCode::Dizzy);
    if (Round.PlayTime() < runner.InvincibleUntil)
        out.Add(ComponentCode::Invincible);
}

void FlagRules::WriteSnapshot(EntityWriter& out, const RoundPlayer&) const
{
    for (const int side : {0, 1}) {
        out.Begin(Sides[side].Entity);
        out.Add(ComponentCode::Team).WriteByte(TeamCodeOf(side));
        out.Add(ComponentCode::PindoRemainingAnswers).WriteByteList(Sides[side].IsOpen);
    }
}

} // namespace Kwex::Backend
