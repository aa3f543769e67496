#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class RunnerBotController;

/// A trigger volume around a stretch that defeats plain path following: while a bot is inside, this tells it where to head.
class BaseBotMiniManager : public Component {
public:
    static void Describe(TypeBuilder<BaseBotMiniManager>& type);

    /// Adding twice, or removing one that it doesn't have, does nothing.
    void AddBot(RunnerBotController& bot);
    void RemoveBot(RunnerBotController& bot);

    /// Within its collider's bounds.
    bool IsInside(Vector3 point) const;

protected:
    virtual void OnBotAdded(RunnerBotController& bot) = 0;
    virtual void OnBotRemoved(RunnerBotController& bot) = 0;

    /// In each frame. False lets the bot go.
    virtual bool Steer(RunnerBotController& bot) = 0;

    /// After a death or a teleport. True if it has let the bot go.
    bool ReleaseIfOutside(RunnerBotController& bot);

    Vector3 OwnForward() const;

private:
    void OnTriggerEnter(const Touch& touch) override;
    void OnTriggerExit(const Touch& touch) override;
    void OnUpdate() override;

    std::vector<ObjectRef<RunnerBotController>> Bots;
};

} // namespace Kwex::Valdor
