/*
 * Picks one of three tag layouts from a round's record.
 */
#include "game/screens/matchresult/RecordTagController.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/domain/match/PlayerMatchResult.h"

namespace Kwex::Valdor {

void RecordTagController::Describe(TypeBuilder<RecordTagController>& type)
{
    type.Name("Kwex.Valdor.Controller.RecordTagController");
    type.Base<Component>();
    type.Required("LayoutChanger", &RecordTagController::LayoutChanger);
}
LIST_TYPE(RecordTagController);

void RecordTagController::Init(const EndRoundResult& round)
{
    // Starts from Unknown, so a round with neither score nor time ends at "NoRecord". A weekly
    // score with an all-time time gives "AllTime", since the time overwrites it.
    RecordType record = round.RecordScore ? round.RecordScore->RecordType : RecordType::Unknown;
    if (round.RecordTime)
        record = round.RecordTime->RecordType;
    LayoutChanger->ChangeTo(record == RecordType::Weekly ? "Week" : record == RecordType::AllTime ? "AllTime" : "NoRecord");
}

} // namespace Kwex::Valdor
