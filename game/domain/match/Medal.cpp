/*
 * Looks up a round's medal by its type. HasMedal guards the lookup, and GetMedalLabel goes through
 * it before it reads a label.
 */
#include "game/domain/match/Medal.h"

#include "engine/base/Require.h"
#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<MedalType>& type)
{
    type.Name("Kwex.Valdor.MedalType");
    type.Value<MedalType::None>();
    type.Value<MedalType::Bronze>();
    type.Value<MedalType::Silver>();
    type.Value<MedalType::Gold>();
}

bool MiniGameMedal::HasMedal(MedalType medalType) const
{
    // None must be ruled out first, as MedalFor throws for it. The second test is false for a
    // medal whose own type was left at None.
    return medalType != MedalType::None && MedalFor(medalType).HasMedal();
}

std::string MiniGameMedal::GetMedalLabel(MedalType medalType) const
{
    return HasMedal(medalType) ? MedalFor(medalType).Label : "";
}

const Medal& MiniGameMedal::MedalFor(MedalType medalType) const
{
    switch (medalType) {
    case MedalType::Bronze:
        return Bronze;
    case MedalType::Silver:
        return Silver;
    case MedalType::Gold:
        return Gold;
    default:
        Require::ThrowOutOfRange("medalType");
    }
}

MiniGameList::MiniGameList(std::vector<Ref<MiniGameMedal>> miniGameMedals) : MiniGameMedals(std::move(miniGameMedals)) {}

} // namespace Kwex::Valdor
