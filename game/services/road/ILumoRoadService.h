#pragma once
#include "game/domain/rewards/GameContent.h"
#include "game/domain/road/TrackLevels.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

/// The levels of the progression road. Where the player stands on it is a part of the player.
class ILumoRoadService : public virtual Tamber::IService {
public:
    /// Null until a load has succeeded.
    virtual Ref<ITrackLevels> TrackLevels() const = 0;
    virtual Task<ServiceResponseOf<Ref<ITrackLevels>>> LoadLumoRoadTrack() = 0;
    virtual Task<ServiceResponseOf<Ref<IGameContent>>> RedeemReward(int level) = 0;
    virtual bool IsOnLastLevel() const = 0;

    /// The level after the one that pays the feature. Throws NotFoundError where none does.
    virtual int GetLevelForReward(Feature feature) const = 0;
};

} // namespace Kwex::Valdor
