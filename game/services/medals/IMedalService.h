#pragma once
#include "game/domain/match/MatchModeConfig.h"
#include "game/domain/match/Medal.h"
#include "game/domain/match/SessionConnectionInfo.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

class IMedalService : public virtual Tamber::IService {
public:
    /// Null until a load has succeeded.
    virtual Ref<MiniGameList> MedalList() const = 0;
    virtual Task<ServiceResponse> LoadMedals() = 0;

    /// The medals to be won in that round; null where no rule fits it.
    virtual Ref<IMiniGameMedal> GetMedal(
        const ISessionConnectionInfo& connectionInfo, const IMatchModeConfig& matchModeConfig) const
        = 0;
};

} // namespace Kwex::Valdor
