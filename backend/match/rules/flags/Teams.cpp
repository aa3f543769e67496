/*
 * Splits those who play into two sides of nearly even size. Players are first gathered into
 * companies, a party or a lone player each, and the companies are then placed one by one, the
 * largest first, on the side that looks weaker so far. That order matters: a big party needs the
 * room before single players take it, and the bots at the end level out what is left.
 */
#include "backend/match/rules/flags/Teams.h"

#include "engine/base/Lists.h"

namespace Kwex::Backend {
namespace {

using Company = std::vector<const RoundPlayer*>;

struct Lineup {
    int Members = 0;
    int People = 0;
    double Cleverness = 0;
};

/// Parties, the largest first; then the bots that only fill the field, the cleverest first.
std::vector<Company> CompaniesOf(std::span<const RoundPlayer> players)
{
    std::vector<Company> companies;
    for (const RoundPlayer& player : players) {
        if (player.OnlyWatches)
            continue;
        const auto partyOf = [](const Company& company) { return company.front()->Who.Party; };
        Company* const party = player.Who.Party == Guid() ? nullptr : Orbis::FindBy(companies, partyOf, player.Who.Party);
        (party ? *party : companies.emplace_back()).push_back(&player);
    }
    Orbis::SortBy(companies, [](const Company& company) {
        return std::tuple(-std::ssize(company), company.front()->Who.IsBot, company.front()->Who.Dumbness);
    });
    return companies;
}

} // namespace

std::map<EntityId, int> FormTeams(std::span<const RoundPlayer> players)
{
    const int room = (Orbis::Sum(players, [](const RoundPlayer& player) { return !player.OnlyWatches; }) + 1) / 2;
    std::array<Lineup, 2> lineups{};
    std::map<EntityId, int> sides;
    for (const Company& company : CompaniesOf(players)) {
        // Compared from left to right, the lesser being the weaker side: room for the whole
        // company outweighs all else. For a bot the people count as 0 on both sides, so size and
        // then cleverness decide.
        const auto strengthOf = [&](const Lineup& lineup) {
            const bool isTooSmall = lineup.Members + std::ssize(company) > room;
            return std::tuple(isTooSmall, company.front()->Who.IsBot ? 0 : lineup.People, lineup.Members, lineup.Cleverness);
        };
        const int wanted = strengthOf(lineups[1]) < strengthOf(lineups[0]);
        const bool meetsPeople = std::ranges::any_of(players, [&](const RoundPlayer& player) {
            return !player.OnlyWatches && !player.Who.IsBot && player.Who.Party != company.front()->Who.Party;
        });
        const bool isHalved = std::ssize(company) > room && !meetsPeople;
        // With a party of five and three bots, room is 4 and the party splits 3 to 2. With three
        // other people instead, it fills one side to 4 and the fifth crosses over.
        const int together = isHalved ? (static_cast<int>(company.size()) + 1) / 2 : room;
        for (const RoundPlayer* const player : company) {
            const int side = sides[player->Entity] = lineups[wanted].Members < together ? wanted : 1 - wanted;
            lineups[side].Members++;
            lineups[side].People += !player->Who.IsBot;
            lineups[side].Cleverness += 1 - player->Who.Dumbness;
        }
    }
    return sides;
}

} // namespace Kwex::Backend
