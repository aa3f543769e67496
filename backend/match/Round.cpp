#include "backend/match/Round.h"

#include "backend/match/rules/Rules.h"

namespace Kwex::Backend {

Round::Round(RoundSetup setup) : Setup(std::move(setup)), Dice(Setup.Seed)
{
    const auto seat = [this](const Entrant& entrant, bool onlyWatches) {
        const auto index = static_cast<std::uint8_t>(Everyone.size());
        Everyone.push_back({.Who = entrant, .Entity = NewEntity(), .Index = index, .OnlyWatches = onlyWatches});
    };
    for (const Entrant& player : Setup.Players)
        seat(player, false);
    for (const Entrant& spectator : Setup.Spectators)
        seat(spectator, true);
    Judging = Setup.MakeRules(*this);
    Judging->Open();
}

Round::~Round() = default;

RoundPlayer* Round::FindPlayer(const Guid& id)
{
    return FindBy(Everyone, [](const RoundPlayer& player) { return player.Who.Id; }, id);
}

RoundPlayer* Round::FindEntity(EntityId entity)
{
    return FindBy(Everyone, &RoundPlayer::Entity, entity);
}

RoundPlayer* Round::FindIndex(int index)
{
    return FindBy(Everyone, &RoundPlayer::Index, index);
}

std::vector<RoundPlayer*> Round::Running()
{
    std::vector<RoundPlayer*> running;
    for (RoundPlayer& player : Everyone) {
        if (player.IsRunning())
            running.push_back(&player);
    }
    return running;
}

int Round::CountRunning() const
{
    return Orbis::Sum(Everyone, &RoundPlayer::IsRunning);
}

int Round::CountInGame() const
{
    return Orbis::Sum(Everyone, [](const RoundPlayer& player) { return !player.OnlyWatches && !player.HasLeft; });
}

int Round::CountStillIn() const
{
    return Orbis::Sum(
        Everyone, [](const RoundPlayer& player) { return player.IsRunning() || (player.IsQualified() && !player.HasLeft); });
}

int Round::FreePlaces() const
{
    const int taken = Orbis::Sum(Everyone, [](const RoundPlayer& player) { return player.IsQualified() && !player.HasLeft; });
    return std::max(Setup.Places - taken, 0);
}

bool Round::IsSpectating(const RoundPlayer& player) const
{
    const TimeSpan until = HasEnded() ? PhaseBegan : Clock;
    return player.OnlyWatches || (player.Outcome && player.DecidedAt + Setup.Settings.SpectateAfter <= until);
}

void Round::Qualify(RoundPlayer& player, std::optional<int> place)
{
    if (player.IsRunning())
        Decide(player, true, place ? *place : ++LastPlace);
}

void Round::Eliminate(RoundPlayer& player)
{
    if (player.IsRunning())
        Decide(player, false, CountStillIn());
}

void Round::Decide(RoundPlayer& player, bool qualified, int place)
{
    RoundOutcome& outcome = player.Outcome.emplace(RoundOutcome{&Setup.Game, qualified, place});
    player.DecidedAt = Clock;
    if (qualified)
        outcome.Medal = Setup.Content.Playlist.MedalFor(Setup.Mode, Setup.Number, place);
    outcome.Result = Judging->ResultOf(player);
    if (outcome.Result)
        outcome.Record = EnterRecord(player.Who.Bests, Setup.Game, *outcome.Result);
}

void Round::AddPoints(RoundPlayer& player, int points)
{
    if (!player.IsRunning() || points == 0)
        return;
    player.Points += points;
    player.ScoredAs = ++Scorings;
}

void Round::End()
{
    if (HasEnded())
        return;
    for (RoundPlayer& player : Everyone)
        Eliminate(player);
    Enter(RoundState::Ended, Clock);
}

void Round::SetClock(TimeSpan now)
{
    Clock = std::max(Clock, now);
    if (Phase == RoundState::Intro && TimeInState() >= Setup.Settings.Intro)
        Enter(RoundState::Ongoing, PhaseBegan + Setup.Settings.Intro);
}

void Round::Tick(TimeSpan now)
{
    SetClock(now);
    if (Clock >= Setup.Settings.LongestConnecting)
        BeginIntro();
    JudgeFallen();
    EndOldAbilities();
    if (IsOngoing())
        Judge();
    if (IsOngoing() && PlayTime() >= Setup.Limit)
        Finish();
}

/// One moment may take all who are left, and the last to be judged wins. People go first, or a bot that was reported before them
/// would make winners of those who have seen themselves fall.
void Round::JudgeFallen()
{
    std::vector<RoundPlayer*> fallen = std::exchange(Fallen, {});
    Orbis::SortBy(fallen, [](const RoundPlayer* player) { return player->Who.IsBot; });
    for (RoundPlayer* const player : fallen) {
        Eliminate(*player);
        Judge();
    }
}

void Round::BeginIntro()
{
    if (Phase != RoundState::Connecting)
        return;
    IntroBegan = Clock;
    Enter(RoundState::Intro, Clock);
}

void Round::Enter(RoundState state, TimeSpan at)
{
    Phase = state;
    PhaseBegan = at;
}

void Round::TakeFrame(RoundPlayer& player, const Movement& movement)
{
    player.Movement = movement;
    player.MovedAt = Clock;
    ++player.Version;
}

void Round::TakeCommand(RoundPlayer& player, const GameCommand& command)
{
    if (HasEnded() || player.HasLeft)
        return;
    // Also in the intro: but for a break of its connection, the client never says it twice.
    if (command.Code == CommandCode::Eliminate) {
        Fallen.push_back(&player);
        return;
    }
    Judging->OnCommand(player, command);
    Judge();
}

void Round::CreateAbility(const RoundPlayer& owner, const AbilityKind& kind, const PackedPosition& position)
{
    if (!IsOngoing() || !owner.IsRunning() || !FindBy(owner.Who.Abilities, &EquippedAbility::Name, kind.Name))
        return;
    Placed.push_back({NewEntity(), &kind, owner.Index, position, ServerTime()});
    if (std::ssize(Placed) > Setup.Settings.MostAbilities)
        DestroyAbility(Placed.front().Entity);
}

void Round::DestroyAbility(EntityId entity)
{
    if (std::erase_if(Placed, [entity](const PlacedAbility& ability) { return ability.Entity == entity; }) > 0)
        Gone.push_back(entity);
}

void Round::EndOldAbilities()
{
    const auto isOver = [this](const PlacedAbility& ability) {
        return ServerTime() - ability.CreatedAt >= Setup.Settings.LifeTimes.at(std::string(ability.Kind->Name));
    };
    while (const PlacedAbility* const over = FindBy(Placed, isOver, true))
        DestroyAbility(over->Entity);
}

void Round::Leave(RoundPlayer& player)
{
    // Once it has ended, a round is what its result says, to the last snapshot.
    if (player.HasLeft || HasEnded())
        return;
    player.HasLeft = true;
    Gone.push_back(player.Entity);
    Judging->OnLeft(player);
    Judge();
}

void Round::Judge()
{
    if (!HasEnded())
        Judging->Tick(PlayTime());
}

void Round::Finish()
{
    if (!HasEnded())
        Judging->Finish();
    End();
}

} // namespace Kwex::Backend
