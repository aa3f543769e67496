#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

namespace {

/// Has its sleepers lie in another way each time it is switched on.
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
        if (!States.empty())
            Sleepers->Play(States[Random::Range(0, static_cast<int>(States.size()))]);
    }

    ObjectRef<Animator> Sleepers;
    std::vector<std::string> States;
};

LIST_TYPE(SleepingCharactersView);

} // namespace

} // namespace Kwex::Valdor
