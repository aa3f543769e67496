#pragma once
#include "game/domain/road/TrackLevels.h"
#include "game/services/GameService.h"
#include "game/services/road/ILumoRoadService.h"

namespace Kwex::Valdor {

class CharacterSkin;
class SkinDefinition;

/// A skin as a grant names it, not yet owned.
Ref<CharacterSkin> MadeUpSkin(const SkinDefinition& definition);

/// A road without a backend, with a level for every kind of reward.
class DebugLumoRoadService final : public GameService, public ILumoRoadService {
public:
    explicit DebugLumoRoadService(const Tamber::ServiceUtils& utils);

    Ref<ITrackLevels> TrackLevels() const override { return Track; }
    Task<ServiceResponseOf<Ref<ITrackLevels>>> LoadLumoRoadTrack() override;

    /// Every level also grants the ranking.
    Task<ServiceResponseOf<Ref<IGameContent>>> RedeemReward(int level) override;
    bool IsOnLastLevel() const override { return true; }
    int GetLevelForReward(Feature) const override { return 1; }

private:
    const Ref<ITrackLevels> Track;
};
using IDebugLumoRoadService = DebugLumoRoadService;

} // namespace Kwex::Valdor
