/*
 * Describes the mini-game enum, listing each enumerator of the header once.
 */
#include "game/domain/match/SessionType.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<SessionType>& type)
{
    type.Name("Kwex.Valdor.SessionType");
    // The order follows the header's numbers, which have gaps, so a place in this list is not the
    // value: Wlf comes second but is 7.
    type.Value<SessionType::Unknown>();
    type.Value<SessionType::Wlf>();
    type.Value<SessionType::Trv>();
    type.Value<SessionType::Sup>();
    type.Value<SessionType::Wlfn>();
    type.Value<SessionType::Jkp>();
    type.Value<SessionType::Mvw>();
    type.Value<SessionType::Ptr>();
    type.Value<SessionType::Ctf2>();
    type.Value<SessionType::Sws>();
    type.Value<SessionType::Trvs>();
    type.Value<SessionType::Cpr>();
    type.Value<SessionType::Ptrc>();
    type.Value<SessionType::Trc>();
    type.Value<SessionType::Mmd>();
    type.Value<SessionType::Ctv>();
    type.Value<SessionType::Ctfs>();
}

} // namespace Kwex::Valdor
