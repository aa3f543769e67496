#pragma once
#include "game/match/display/followers/DisplayObjBase.h"
#include "game/pawns/CtfAnswerState.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

/// A bubble that tells how a player's answer is getting on.
class CtfAnsweringDisplayObj final : public DisplayObjBase {
public:
    static void Describe(TypeBuilder<CtfAnsweringDisplayObj>& type);

    void UpdateState(CtfAnswerState ctfAnswerState);

private:
    void Show(std::string_view layout);

    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<KinomatorBase> HolderKinomator;
};

} // namespace Kwex::Valdor
