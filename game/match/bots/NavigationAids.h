#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class RunnerBotController;

/// A volume that tells of the bots that enter it.
class AStarZone final : public Component {
public:
    static void Describe(TypeBuilder<AStarZone>& type);

    Event<AStarZone&, RunnerBotController&> OnEnterZone;

private:
    void OnTriggerEnter(const Touch& touch) override;
};

/// Keeps changing the cost of its object's link, so that bots don't all take the same.
class NodeLinkRandomCost final : public Component {
public:
    static void Describe(TypeBuilder<NodeLinkRandomCost>& type);

private:
    void OnStarted() override;

    float MinCost = 1;
    float MaxCost = 10;
    float ChangeInterval = 1;
};

/// Shows or hides the stand-ins by which a builder sees the colliders below it.
class MapCollidersController final : public Component {
public:
    static void Describe(TypeBuilder<MapCollidersController>& type);

    void EnableRenderers() { ShowAll(true); }
    void DisableRenderers() { ShowAll(false); }

private:
    void ShowAll(bool isShown) const;
};

} // namespace Kwex::Valdor
