#pragma once
#include "game/domain/player/AccountResults.h"
#include "game/domain/player/Player.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

class EndRoundResult;

/// Public profiles, the nickname, and the device's copy of the player's records, which tells the new ones from the seen.
/// Where the player has no records, those members do nothing.
class IProfileService : public virtual Tamber::IService {
public:
    virtual void SetAllRecordsSeen() = 0;
    virtual Task<ServiceResponseOf<Ref<PublicProfile>>> Get(Guid playerId) = 0;

    /// A name that the backend refuses is a success too: its code tells why.
    virtual Task<ServiceResponseOf<Ref<PlayerProfileUpdate>>> UpdateNickname(std::string nickname) = 0;

    /// Takes the records of a match into the player's, and stores them.
    virtual void SendNewRecordAnalytics(const std::vector<Ref<EndRoundResult>>& matchResultRoundResults) = 0;

    /// Marks what the device's copy knows as seen, and makes the result the copy.
    virtual void UpdateRemoteStatsWithLocal(const PlayerStats& playerStats) = 0;
};

} // namespace Kwex::Valdor
