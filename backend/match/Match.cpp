#include "backend/match/Match.h"

#include "backend/match/rules/GameList.h"

namespace Kwex::Backend {

constexpr int MostBotLevels = 12;

static std::optional<int> ChosenSeed(const std::optional<RoundOrder>& order, const MatchSwitches& switches)
{
    return order && order->Seed ? order->Seed : switches.Seed;
}

Match::Match(const Backend::Content& content, const Backend::Mode& mode, std::string language,
    const std::vector<Entrant>& entrants, int field, const MatchSwitches& switches, std::optional<RoundOrder> order)
    : Mode(mode), Content(content), Language(std::move(language)), Order(order),
      Dice(ChosenSeed(order, switches).value_or(std::random_device()()))
{
    for (const Entrant& entrant : entrants)
        Members.push_back({entrant});
    AddBots(field);
    for (Member& member : Members) {
        if (member.Who.IsBot)
            member.Who.Dumbness = switches.Dumbness.value_or(Dice.Between(Mode.Dumbness.Least, Mode.Dumbness.Most));
    }
}

void Match::AddBots(int field)
{
    std::vector<std::string> names = Content.People.BotNames;
    std::erase_if(names, [this](const std::string& name) {
        return std::ranges::any_of(Members, [&](const Member& member) { return member.Who.Name == name; });
    });
    Dice.Shuffle(names);
    const Economy& economy = Content.Economy;
    for (std::size_t next = 0; std::ssize(Members) < field; ++next) {
        Members.push_back({{
            .Id = Guid::New(),
            .Name = names.at(next),
            .Skin = Dice.Pick(economy.Skins).Number,
            .Colour = Dice.Pick(economy.Colours).Number,
            .Power = (1 + Dice.Below(MostBotLevels)) * economy.PowerPerLevel,
            .IsBot = true,
        }});
    }
}

const MiniGame& Match::DrawGame(const ModeRound& round, MatchSwitches& switches)
{
    if (Order && Rounds == 1)
        return *Order->Game;
    if (!switches.Games.empty()) {
        const MiniGame& game = *switches.Games.front();
        switches.Games.pop_front();
        return game;
    }
    return Content.Playlist.GameNamed(Dice.Pick(round.Games));
}

RoundSetup Match::NextRound(MatchSwitches& switches)
{
    const ModeRound& planned = Mode.Rounds.at(Rounds++);
    const MiniGame& game = DrawGame(planned, switches);
    RoundSetup setup{Content, Mode, game, RulesFor(game), Content.Matches, switches.Limit.value_or(game.Limit), Rounds};
    setup.Language = Language;
    setup.Settings.Intro = switches.Intro.value_or(setup.Settings.Intro);
    setup.Settings.Pause = switches.Pause.value_or(setup.Settings.Pause);
    if (!switches.CutsRaces)
        setup.Settings.RaceCut = setup.Limit;

    const std::optional<int> seed = ChosenSeed(Order, switches);
    setup.IsSeedChosen = seed.has_value();
    setup.Seed = seed ? *seed : Dice.Next();

    for (const Member& member : Members) {
        if (member.IsIn)
            setup.Players.push_back(member.Who);
        else if (!member.Who.IsBot)
            setup.Spectators.push_back(member.Who);
    }
    // The order is that of the spawn points, and the humans shall not always have the first row.
    Dice.Shuffle(setup.Players);

    const int wanted = Order && Rounds == 1 ? Order->Places : planned.Qualify;
    setup.Places = std::max(std::min(wanted, static_cast<int>(setup.Players.size()) - 1), 1);
    setup.IsFinal = Rounds == std::ssize(Mode.Rounds) || setup.Places == 1;
    return setup;
}

json::object Match::Conclude(const Round& round)
{
    // Nobody is sent through a round alone, and none could be played by nobody.
    const auto goesOn = [](const RoundPlayer& player) { return player.IsQualified() && !player.HasLeft; };
    Over = round.Setup.IsFinal || Orbis::Sum(round.Players(), goesOn) < 2;

    std::vector<const RoundPlayer*> ranked;
    for (const RoundPlayer& player : round.Players()) {
        if (goesOn(player) || player.IsEliminated())
            ranked.push_back(&player);
    }
    Orbis::SortBy(ranked, [](const RoundPlayer* player) { return player->Outcome->Place; });

    std::vector<RankedPlayer> lines;
    for (const RoundPlayer* const player : ranked) {
        const Entrant& who = player->Who;
        lines.push_back({who.Id, who.Name, who.Power, who.Skin, who.Colour, player->IsQualified()});
        if (Member* const member = Find(who.Id)) {
            member->Who.Bests = who.Bests;
            member->IsIn = player->IsQualified();
            member->Outcome.Rounds.push_back(*player->Outcome);
            member->Outcome.ReachedFinal = Over;
            member->Outcome.Won = Over && member->IsIn;
        }
    }
    return DescribeRoundResult(round.Setup.Number, Over, lines);
}

MatchOutcome Match::Release(const Guid& id, Round* current)
{
    MatchOutcome outcome = Find(id)->Outcome;
    std::erase_if(Members, [&](const Member& member) { return member.Who.Id == id; });
    if (const RoundPlayer* const player = current ? current->FindPlayer(id) : nullptr; player && !player->OnlyWatches) {
        outcome.Rounds.push_back(player->Outcome.value_or(RoundOutcome{.Game = &current->Setup.Game, .IsAbandoned = true}));
        outcome.ReachedFinal = current->Setup.IsFinal;
    }
    return outcome;
}

std::vector<Guid> Match::Humans() const
{
    std::vector<Guid> humans;
    for (const Member& member : Members) {
        if (!member.Who.IsBot)
            humans.push_back(member.Who.Id);
    }
    return humans;
}

bool Match::GoesOn()
{
    if (Over || std::ranges::count_if(Members, &Member::IsIn) > 1)
        return !Over;
    Over = true;
    if (const auto last = std::ranges::find_if(Members, &Member::IsIn); last != Members.end())
        last->Outcome.ReachedFinal = last->Outcome.Won = true;
    return false;
}

Match::Member* Match::Find(const Guid& id)
{
    return FindBy(Members, [](const Member& member) { return member.Who.Id; }, id);
}

} // namespace Kwex::Backend
