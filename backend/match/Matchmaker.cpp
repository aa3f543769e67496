#include "backend/match/Matchmaker.h"

namespace Kwex::Backend {

Matchmaker::Matchmaker(
    EventLoop& loop, Backend::World& world, Backend::Hub& hub, Backend::Parties& parties, Backend::Matches& matches)
    : Loop(loop), World(world), Hub(hub), Parties(parties), Matches(matches)
{
    Parties.OnAnnounced = [this](const Party& party) { Notice(party); };
}

void Matchmaker::Order(const Guid& player, const RoundOrder& order)
{
    // Out of the match, and then out of a party whose others are still in it.
    const auto isInMatch = [this](const Guid& member) { return Parties.IsInMatch(member); };
    while (std::ranges::any_of(Parties.FindOrFound(player).Members, isInMatch))
        Parties.Leave(player);
    const Party& party = Parties.FindOrFound(player);
    for (const Guid& member : party.Members)
        Parties.SetReady(member, true);
    Orbis::First(Waiting, [&](const Ticket& ticket) { return ticket.Party == party.Id; }).Order = order;
    Gather();
}

TimeSpan Matchmaker::SearchTimeOf(const Party& party) const
{
    if (Matches.Switched.Wait)
        return *Matches.Switched.Wait;
    const TimeSpan countdown = World.Content.ModeNamed(party.Mode).Countdown;
    const bool isAnyoneHome = std::ranges::any_of(Hub.Connections(), [this](const Hub::Connection& each) {
        const Backend::Party* const theirs = Parties.Find(each->PlayerId);
        return !Parties.IsInMatch(each->PlayerId) && !(theirs && theirs->IsFindingMatch());
    });
    return isAnyoneHome ? countdown : std::min(countdown, World.Content.Matches.LoneSearch);
}

void Matchmaker::Notice(const Party& party)
{
    if (!party.IsFindingMatch() || CountHumans(party) == 0) {
        std::erase_if(Waiting, [&](const Ticket& ticket) { return ticket.Party == party.Id; });
        return;
    }
    if (FindBy(Waiting, &Ticket::Party, party.Id))
        return;
    Waiting.push_back({party.Id});
    Loop.After(ToMilliseconds(SearchTimeOf(party)), [this, id = Waiting.back().Id] {
        if (Ticket* const ticket = FindBy(Waiting, &Ticket::Id, id)) {
            ticket->IsDue = true;
            Gather();
        }
    });
    // Not from inside the party's own announcement.
    Loop.After({}, [this] { Gather(); });
}

void Matchmaker::Gather()
{
    std::erase_if(Waiting, [this](const Ticket& ticket) { return !Parties.FindById(ticket.Party); });
    // A start takes its tickets out of the queue.
    for (std::size_t place = 0; place < Waiting.size();)
        place = TryStart(Ticket(Waiting[place])) ? 0 : place + 1;
}

bool Matchmaker::TryStart(const Ticket& first)
{
    Party& leading = *Parties.FindById(first.Party);
    const int field
        = first.Order ? first.Order->Players : Matches.Switched.Field.value_or(World.Content.ModeNamed(leading.Mode).Players);
    std::vector<Party*> parties{&leading};
    auto members = std::ssize(leading.Members);
    int humans = CountHumans(leading);
    for (const Ticket& ticket : Waiting) {
        Party& party = *Parties.FindById(ticket.Party);
        if (&party != &leading && members + std::ssize(party.Members) <= field && GoTogether(first, ticket)) {
            parties.push_back(&party);
            members += std::ssize(party.Members);
            humans += CountHumans(party);
        }
    }
    const bool hasWaitedEnough = first.Order ? humans >= first.Order->People : first.IsDue;
    if (members < field && !hasWaitedEnough)
        return false;
    std::erase_if(Waiting, [&](const Ticket& ticket) { return Contains(parties, Parties.FindById(ticket.Party)); });
    Matches.Start(parties, LanguageOf(leading), field, first.Order);
    return true;
}

bool Matchmaker::GoTogether(const Ticket& one, const Ticket& other) const
{
    if (one.Order || other.Order) {
        const bool wantCompany = one.Order && other.Order && one.Order->People > 1 && other.Order->People > 1;
        if (!wantCompany || one.Order->Game != other.Order->Game)
            return false;
    }
    const Party& first = *Parties.FindById(one.Party);
    const Party& second = *Parties.FindById(other.Party);
    return first.Mode == second.Mode && LanguageOf(first) == LanguageOf(second);
}

std::string Matchmaker::LanguageOf(const Party& party) const
{
    for (const Guid& member : party.Members) {
        if (const auto connections = Hub.ConnectionsOf(member); !connections.empty())
            return connections.back()->Language;
    }
    return "en";
}

int Matchmaker::CountHumans(const Party& party) const
{
    return Orbis::Sum(party.Members, [this](const Guid& member) { return !Parties.IsSimulated(member); });
}

} // namespace Kwex::Backend
