#pragma once
#include "game/services/GameService.h"
#include "game/services/road/ILumoRoadService.h"

namespace Kwex::Valdor {

class LumoRoadService final : public GameService, public ILumoRoadService {
public:
    using GameService::GameService;

    Ref<ITrackLevels> TrackLevels() const override { return Track; }
    Task<ServiceResponseOf<Ref<ITrackLevels>>> LoadLumoRoadTrack() override;
    Task<ServiceResponseOf<Ref<IGameContent>>> RedeemReward(int level) override;
    bool IsOnLastLevel() const override;
    int GetLevelForReward(Feature feature) const override;

private:
    Ref<ITrackLevels> Track;
};

} // namespace Kwex::Valdor
