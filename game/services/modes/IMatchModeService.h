#pragma once
#include "game/domain/match/MatchModeConfig.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

/// The modes that the backend offers, and which of them the player has seen. All but the load throw before one has succeeded.
class IMatchModeService : public virtual Tamber::IService {
public:
    /// Null until then.
    virtual Ref<MatchModeConfigList> GameModes() const = 0;
    virtual Task<ServiceResponse> LoadMatchModes() = 0;

    virtual bool HasNewMatchGameModes() const = 0;
    virtual std::vector<Ref<IMatchModeConfig>> GetNewMatchModes() const = 0;
    virtual std::vector<Ref<IMatchModeConfig>> GetValidMatchModes() const = 0;
    virtual void UpdateMatchModeViewed() = 0;

    /// Asks the backend again. Where that fails the list stays.
    virtual Task<ServiceResponse> UpdateMatchModes() = 0;

    /// Whether they are on offer or not.
    virtual std::vector<Ref<IMatchModeConfig>> GetMatchModeWithPushNotification() const = 0;
    virtual bool InOnboarding() const = 0;

    /// Whether the mode differs from the one noted last. Without `updateMatchMode` it only looks, but for the first mode after
    /// the list was asked for: that one is always noted, and is no change.
    virtual bool IsChangeGameMode(const std::string& matchMode, bool updateMatchMode) = 0;

    // The first that is so marked, on offer or not. These throw NotFoundError where there is none.
    virtual Ref<IMatchModeConfig> GetDefaultMatchMode() const = 0;
    virtual Ref<IMatchModeConfig> GetTutorialMatchMode() const = 0;
};

} // namespace Kwex::Valdor
