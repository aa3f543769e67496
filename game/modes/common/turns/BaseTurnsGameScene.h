#pragma once
#include "game/modes/common/entities/BaseEntityViewGameScene.h"

namespace Kwex::Valdor {

/// The scene of a round of turns in which everyone collects points, and reports them at its end.
class BaseTurnsGameScene : public BaseEntityViewGameScene {
public:
    static void Describe(TypeBuilder<BaseTurnsGameScene>& type);

private:
    void OnOutroCinematicPlayed() final { SendAnalytics(); }
    void SendAnalytics() const;
};

} // namespace Kwex::Valdor
