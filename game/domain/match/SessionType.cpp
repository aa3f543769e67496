#include "game/domain/match/SessionType.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<SessionType>& type)
{
    type.Name("Kwex.Valdor.SessionType");
    type.Value("Unknown", SessionType::Unknown);
    type.Value("Wlf", SessionType::Wlf);
    type.Value("Trv", SessionType::Trv);
    type.Value("Sup", SessionType::Sup);
    type.Value("Wlfn", SessionType::Wlfn);
    type.Value("Jkp", SessionType::Jkp);
    type.Value("Mvw", SessionType::Mvw);
    type.Value("Ptr", SessionType::Ptr);
    type.Value("Ctf2", SessionType::Ctf2);
    type.Value("Sws", SessionType::Sws);
    type.Value("Trvs", SessionType::Trvs);
    type.Value("Cpr", SessionType::Cpr);
    type.Value("Ptrc", SessionType::Ptrc);
    type.Value("Trc", SessionType::Trc);
    type.Value("Mmd", SessionType::Mmd);
    type.Value("Ctv", SessionType::Ctv);
    type.Value("Ctfs", SessionType::Ctfs);
}

} // namespace Kwex::Valdor
