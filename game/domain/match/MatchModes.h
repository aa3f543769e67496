#pragma once
#include "framework/storage/BaseRoot.h"
#include "game/domain/match/MatchModeConfig.h"

namespace Kwex::Valdor {

/// The modes that the player has seen, kept on the device.
class MatchModes : public Tamber::BaseRoot {
public:
    static void Describe(TypeBuilder<MatchModes>& type);

    MatchModes();

    bool HasNewMatchMode(const MatchModeConfigList& modes) const;
    std::vector<Ref<MatchModeConfig>> GetNewMatchModes(const MatchModeConfigList& modes) const;

    /// Exactly the valid modes are seen after this: one that comes back later is new again.
    void UpdateMatchModes(const MatchModeConfigList& modes);

    std::vector<std::string> MatchModeViewed;
};

} // namespace Kwex::Valdor
