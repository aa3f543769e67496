#include "game/application/UnattendedPlayer.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Checked.h"
#include "engine/canvas/Canvas.h"
#include "engine/input/Hand.h"
#include "engine/objects/Scene.h"
#include "engine/tasks/Tasks.h"
#include "framework/scenes/BaseScene.h"
#include "framework/scenes/SceneManager.h"

namespace Kwex::Valdor::UnattendedPlayer {

namespace {

struct Habit {
    std::string_view Screen;
    std::string_view Button; // below the screen's canvas
};

constexpr Habit Habits[] = {
    {"Consent", "Modal/Panel/Action"},
};

/// Null unless a finger would reach it just now.
SceneObject* ButtonToTap(const std::string& goal)
{
    const ObjectRef<SceneManager> navigation = Scenes::Current().Find<SceneManager>();
    const Ref<BaseScene> top = navigation && !navigation->IsTransitioning() ? navigation->TopScene() : nullptr;
    if (!top || !top->IsAlive())
        return nullptr;
    const std::string& screen = top->Owner().HomeScene()->Name();
    for (const Habit& habit : Habits)
        if (habit.Screen == screen && screen != goal)
            if (SceneObject& button = top->GetCanvas().Owner().At(habit.Button); Hand::CanTap(button))
                return &button;
    return nullptr;
}

} // namespace

Task<> Play(std::string goal, std::stop_token end)
{
    while (!end.stop_requested()) {
        if (SceneObject* const button = ButtonToTap(goal))
            co_await Hand::Tap(*button);
        co_await NextFrame();
    }
}

} // namespace Kwex::Valdor::UnattendedPlayer
