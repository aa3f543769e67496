#include "game/domain/match/PlayerMatchResult.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<RoundResultType>& type)
{
    type.Name("Kwex.Valdor.RoundResultType");
    type.Value("Unkwown", RoundResultType::Unkwown);
    type.Value("Qualified", RoundResultType::Qualified);
    type.Value("Eliminated", RoundResultType::Eliminated);
}

void Describe(TypeBuilder<RecordType>& type)
{
    type.Name("Kwex.Valdor.RecordType");
    type.Value("Unknown", RecordType::Unknown);
    type.Value("Weekly", RecordType::Weekly);
    type.Value("AllTime", RecordType::AllTime);
    type.Value("NoRecord", RecordType::NoRecord);
}

} // namespace Kwex::Valdor
