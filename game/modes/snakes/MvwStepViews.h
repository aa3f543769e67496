#pragma once
#include "engine/objects/Component.h"
#include "game/modes/snakes/MvwSteps.h"

// Both compare the chain with the step that they showed last, and start a new one from where it has got to.

namespace Kwex::Valdor {

class MvwBotManager;
class MvwSnakesController;
class MvwTortoisesController;
class MvwTurnManager;

/// Shows only the present step: a strike that has passed between two ticks hits nobody.
class MvwSnakeManager final : public Component {
public:
    static void Describe(TypeBuilder<MvwSnakeManager>& type);

    void Sync(const MvwTurnManager& turns, TimeSpan timeSinceStart);

private:
    void Move(float progress, TimeSpan duration, const SnakeLengths& snakes) const;
    void Feint(float progress, TimeSpan duration, SnakeLengths feints) const;

    ObjectRef<MvwSnakesController> SnakesController;
    ObjectRef<MvwBotManager> BotManager;
    Ref<BaseMvwStep> CurrentStep;
};

/// Shows the latest step that concerns the tortoises, however long ago.
class MvwTortoisesManager final : public Component {
public:
    static void Describe(TypeBuilder<MvwTortoisesManager>& type);

    void Sync(const MvwTurnManager& turns, TimeSpan timeSinceStart);

private:
    ObjectRef<MvwTortoisesController> TortoisesController;
    Ref<BaseMvwStep> LastStep;
};

} // namespace Kwex::Valdor
