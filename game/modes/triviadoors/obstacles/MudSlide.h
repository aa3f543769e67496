#pragma once
#include "game/match/obstacles/KineTreadmill.h"

namespace Kwex::Valdor {

/// A belt that splashes.
class MudSlide final : public KineTreadmill {
public:
    static void Describe(TypeBuilder<MudSlide>& type);

private:
    void OnContactEnter(const Touch& touch) override;
    void OnContactExit(const Touch& touch) override;
};

} // namespace Kwex::Valdor
