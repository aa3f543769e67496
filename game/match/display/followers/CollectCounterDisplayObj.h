#pragma once
#include "game/domain/match/SessionType.h"
#include "game/match/display/followers/DisplayObjBase.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class TextController;

/// What a player has collected, and whether that would be enough.
class CollectCounterDisplayObj final : public DisplayObjBase {
public:
    static void Describe(TypeBuilder<CollectCounterDisplayObj>& type);

    /// May be called at every tick: only a change shows.
    void UpdateNumber(int number, bool qualified, SessionType sessionType);

private:
    static constexpr int NothingShown = -1;

    ObjectRef<TextController> CounterLabel;
    ObjectRef<DsLayoutChanger> IconLayoutChanger;
    ObjectRef<DsLayoutChanger> BackgroundLayoutChanger;
    ObjectRef<KinomatorBase> NumberKinomator;
    ObjectRef<KinomatorBase> HolderKinomator;

    int CurrentNumber = NothingShown;
    bool LastClassifiedState = false;
};

} // namespace Kwex::Valdor
