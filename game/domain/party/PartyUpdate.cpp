/*
 * Arranges a party's members from the local player's point of view and works out what changed
 * since the last update. Seat puts the local player first, then derives PlayerSlot, Full and the
 * right to kick from that order. UpdateEvent compares member counts and match modes, so both
 * updates need their slots and mode in place before it runs.
 */
#include "game/domain/party/PartyUpdate.h"

#include "engine/base/Type.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace {

// Compares sizes, not identities: if one member is replaced by another, the count is equal and the
// event is Unknown unless the mode changed. A change in size hides a change of mode in the same
// update.
PartyUpdateEvent EventBetween(const PartyUpdate& older, const PartyUpdate& newer)
{
    const std::size_t before = older.Slots.size();
    const std::size_t after = newer.Slots.size();
    // From 1 to 3 members is Joined, from 2 to 3 is PlayerJoined.
    if (before < after)
        return before == 1 ? PartyUpdateEvent::Joined : PartyUpdateEvent::PlayerJoined;
    // The mirror case: 3 to 1 is Left, 3 to 2 is PlayerLeft.
    if (before > after)
        return after == 1 ? PartyUpdateEvent::Left : PartyUpdateEvent::PlayerLeft;
    // Reached only with equal counts. Both configs are dereferenced, so neither may be null here.
    const bool isSameMode = older.MatchModeConfig->MatchMode == newer.MatchModeConfig->MatchMode;
    return isSameMode ? PartyUpdateEvent::Unknown : PartyUpdateEvent::ChangedMatchMode;
}

} // namespace

void Describe(TypeBuilder<PartyState>& type)
{
    type.Name("Kwex.Valdor.PartyState");
    type.Value<PartyState::Unknown>();
    type.Value<PartyState::Forming>();
    type.Value<PartyState::FindingMatch>();
    type.Value<PartyState::InGame>();
}

void Describe(TypeBuilder<PartyUpdateEvent>& type)
{
    type.Name("Kwex.Valdor.PartyUpdateEvent");
    type.Value<PartyUpdateEvent::Unknown>();
    type.Value<PartyUpdateEvent::Created>();
    type.Value<PartyUpdateEvent::Joined>();
    type.Value<PartyUpdateEvent::Left>();
    type.Value<PartyUpdateEvent::PlayerJoined>();
    type.Value<PartyUpdateEvent::PlayerLeft>();
    type.Value<PartyUpdateEvent::ChangedMatchMode>();
}

void PartySlot::SetCanBeKicked(const PartySlot& ownSlot)
{
    // The IsSelf test keeps leaders from being able to kick themselves.
    CanBeKicked = ownSlot.Leader && !Player->IsSelf(*ownSlot.Player);
}

void PartyUpdate::Seat(std::vector<Ref<PartySlot>> slots, const PlayerIdentificavel& playerLocal, int partySize)
{
    const auto own = std::ranges::find_if(slots, [&](const auto& slot) { return slot->Player->IsSelf(playerLocal); });
    // Thrown before any field is changed, so a failed call leaves the earlier seating intact.
    if (own == slots.end())
        throw ArgumentError("The local player is not among the party's slots.");
    // A swap, not a rotation: A, B, Me, C becomes Me, B, A, C. It must precede the move, as own
    // points into slots.
    std::iter_swap(own, slots.begin());
    Slots = std::move(slots);
    PlayerSlot = Slots.front();
    // Full needs an exact match with partySize; 3 members of 4 is not full.
    Full = std::ssize(Slots) == partySize;
    // Runs last, because each slot is judged against PlayerSlot, which has to be set by then.
    for (const Ref<PartySlot>& slot : Slots)
        slot->SetCanBeKicked(*PlayerSlot);
}

void PartyUpdate::UpdateEvent(const Ref<PartyUpdate>& lastPartyUpdate)
{
    // Without an earlier update the party counts as Created. Before :: only types and namespaces
    // are looked up, so the enum is found despite the field of the same name.
    PartyUpdateEvent = lastPartyUpdate ? EventBetween(*lastPartyUpdate, *this) : PartyUpdateEvent::Created;
}

std::string PartyUpdate::ToString() const
{
    // A missing mode or connection prints as empty text, so this works on an update that is only
    // partly filled.
    return fmt::format(R"(PartyId: "{}" MatchMode: "{}" State: "{}" Code: "{}" ConnectionInfo: "{}")", PartyId.ToString(),
        MatchModeConfig ? MatchModeConfig->MatchMode : "", NameOf(State), Code, ConnectionInfo ? ConnectionInfo->ToString() : "");
}

void PartyPlayerLevel::Describe(TypeBuilder<PartyPlayerLevel>& type)
{
    type.Name("Kwex.Valdor.Domain.PartyPlayerLevel");
    type.Member("LevelNumber", &PartyPlayerLevel::LevelNumber);
}

void PartySlot::Describe(TypeBuilder<PartySlot>& type)
{
    type.Name("Kwex.Valdor.Domain.PartySlot");
    type.Member("Player", &PartySlot::Player);
    type.Member("Leader", &PartySlot::Leader);
    type.Member("Ready", &PartySlot::Ready);
    type.Member("Online", &PartySlot::Online);
    type.Member("Custom", &PartySlot::Custom);
    type.Member("Power", &PartySlot::Power);
    type.Member("Profile", &PartySlot::Profile);
    type.Member("CanBeKicked", &PartySlot::CanBeKicked);
    type.Member("Level", &PartySlot::Level);
}

void PartyUpdate::Describe(TypeBuilder<PartyUpdate>& type)
{
    type.Name("Kwex.Valdor.Domain.PartyUpdate");
    type.Member("ConnectionInfo", &PartyUpdate::ConnectionInfo);
    type.Member("PartyUpdateEvent", &PartyUpdate::PartyUpdateEvent);
    type.Member("PartyId", &PartyUpdate::PartyId);
    type.Member("MatchModeConfig", &PartyUpdate::MatchModeConfig);
    type.Member("Code", &PartyUpdate::Code);
    type.Member("Full", &PartyUpdate::Full);
    type.Member("State", &PartyUpdate::State);
    type.Member("PlayerSlot", &PartyUpdate::PlayerSlot);
    type.Member("Slots", &PartyUpdate::Slots);
}

} // namespace Kwex::Valdor
