#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/host/Engine.h"
#include "engine/objects/Component.h"
#include "engine/tasks/Clock.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

namespace {

/// Within so long, the next screen goes on with the same wait: a round covers itself while it loads.
constexpr TimeSpan TakeOverTime = TimeSpan::FromSeconds(3);

/// How the sleepers of the last view lay.
struct Sleep final : System {
    std::string Way;
    int Views = 0; // that are switched on
    TimeSpan LastSeen;
};

/// Has its sleepers lie in another way each time it is switched on. They don't stir where one screen takes over from another.
class SleepingCharactersView final : public Component {
public:
    static void Describe(TypeBuilder<SleepingCharactersView>& type)
    {
        type.Name("Kwex.Valdor.View.SleepingCharactersView");
        type.Base<Component>();
        type.Required("Animator", &SleepingCharactersView::Sleepers);
        type.Member("CharacterAnimationStrings", &SleepingCharactersView::States);
    }

private:
    void OnEnabled() override
    {
        if (States.empty())
            return;
        Sleep& sleep = Engine::Get<Sleep>();
        const bool takesOver = sleep.Views++ > 0 || Clock::Current().RealTime() - sleep.LastSeen < TakeOverTime;
        if (!takesOver || !std::ranges::count(States, sleep.Way))
            sleep.Way = States[Random::Range(0, static_cast<int>(States.size()))];
        Sleepers->Play(sleep.Way);
    }

    void OnDisabled() override
    {
        if (States.empty())
            return;
        Sleep& sleep = Engine::Get<Sleep>();
        sleep.Views--;
        sleep.LastSeen = Clock::Current().RealTime();
    }

    ObjectRef<Animator> Sleepers;
    std::vector<std::string> States;
};

LIST_TYPE(SleepingCharactersView);

} // namespace

} // namespace Kwex::Valdor
