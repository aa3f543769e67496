#pragma once
#include "framework/storage/BaseRoot.h"
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// Which prompts of the ranking event the player has had, kept on the device.
class RankingEventData : public Tamber::BaseRoot {
public:
    static void Describe(TypeBuilder<RankingEventData>& type);

    RankingEventData();

    bool IsFirstShowRankingList() const { return FirstShowRankingList; }
    void SetFirstShowRankingList(bool isShow) { FirstShowRankingList = isShow; }
    void SetSeen() { AlreadySeen = true; }

    /// Another event has come, which the player hasn't seen.
    void UpdateRankingEvent(DateTime rankingEventStart);

    bool FirstShowRankingList = true;
    bool AlreadySeen = false;
    DateTime LastSeenEventStart;
};

} // namespace Kwex::Valdor
