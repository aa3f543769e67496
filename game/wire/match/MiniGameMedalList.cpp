#include "game/wire/match/MiniGameMedalList.h"

#include "game/wire/Mapping.h"
#include "game/wire/Words.h"

namespace Kwex::Valdor::Wire {

void Range::Describe(TypeBuilder<Range>& type)
{
    type.Name("Kwex.Valdor.Wire.Range");
    type.Member("Min", &Range::Min);
    type.Member("Max", &Range::Max);
}

void Medal::Describe(TypeBuilder<Medal>& type)
{
    type.Name("Kwex.Valdor.Wire.Medal");
    type.Member("Identifier", &Medal::Identifier);
    type.Member("MedalType", &Medal::MedalType);
    type.Member("RangePosition", &Medal::RangePosition);
    type.Member("Label", &Medal::Label);
}

Valdor::Medal Medal::ToDomain() const
{
    // Both bounds come from this one value: a range with Min 2 and Max 3 gives the medal 2 and 3
    // as its places.
    const Range& places = Present(RangePosition);
    return {Identifier, ParseNamed<Valdor::MedalType>(MedalType), places.Min, places.Max, Label};
}

void MiniGameMedal::Describe(TypeBuilder<MiniGameMedal>& type)
{
    type.Name("Kwex.Valdor.Wire.MiniGameMedal");
    type.Member("Round", &MiniGameMedal::Round);
    type.Member("SessionType", &MiniGameMedal::SessionType);
    type.Member("InGamePlayers", &MiniGameMedal::InGamePlayers);
    type.Member("Bronze", &MiniGameMedal::Bronze);
    type.Member("Silver", &MiniGameMedal::Silver);
    type.Member("Gold", &MiniGameMedal::Gold);
    type.Member("Identifier", &MiniGameMedal::Identifier);
    type.Member("EventUseOnly", &MiniGameMedal::EventUseOnly);
}

Ref<Valdor::MiniGameMedal> MiniGameMedal::ToDomain() const
{
    const auto entry = MakeRef<Valdor::MiniGameMedal>();
    entry->Round = Round;
    // The wire calls this SessionType, although it is a list; each name gives one entry in
    // Sessions.
    entry->Sessions = Select(Present(SessionType), ParseSessionType);
    entry->MinInGamePlayers = Present(InGamePlayers).Min;
    entry->MaxInGamePlayers = Present(InGamePlayers).Max;
    entry->Bronze = Mapped(Bronze);
    entry->Silver = Mapped(Silver);
    entry->Gold = Mapped(Gold);
    entry->Identifier = Identifier;
    // Renamed on the way: EventUseOnly on the wire is IsEvent in the domain.
    entry->IsEvent = EventUseOnly;
    return entry;
}

void MiniGameMedalList::Describe(TypeBuilder<MiniGameMedalList>& type)
{
    type.Name("Kwex.Valdor.Wire.MiniGameMedalList");
    type.Member("MiniGameMedals", &MiniGameMedalList::MiniGameMedals);
}

Ref<MiniGameList> MiniGameMedalList::ToDomain() const
{
    return MakeRef<MiniGameList>(Mapped(MiniGameMedals));
}

} // namespace Kwex::Valdor::Wire
