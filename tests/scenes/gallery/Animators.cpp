/*
 * Sends triggers, flags and direct plays to the animators on a page of cards, and waits until
 * chosen ones report the expected state. StandStill brings the cards to a common start; Play runs
 * it first and then leads them through opening, popping, leaving and coming back. Both find an
 * animator by its card's name through On, and wait through Reach.
 */
#include "engine/animation/Animator.h"
#include "tests/scenes/Steps.h"

#include <fmt/format.h>

namespace Orbis {
namespace {

class AnimatorsSteps final : public Steps {
public:
    static void Describe(TypeBuilder<AnimatorsSteps>& type)
    {
        type.Name("Tests.AnimatorsSteps");
        type.Base<Steps>();
    }

private:
    // The result of FindBelow is dereferenced at once, so every card named here must have an
    // Animator somewhere below it.
    Animator& On(std::string_view card) const { return *At(fmt::format("Page/Canvas/Cards/{}", card)).FindBelow<Animator>(); }

    Task<> Reach(std::string card, std::string state)
    {
        // The condition holds its own copies of both names, since it is still asked after this
        // function has returned its task.
        return WaitUntil([=, this] { return On(card).StateName() == state; }, fmt::format("{} is in the state {}", card, state));
    }

    Task<> StandStill() override
    {
        On("Sleeper").Play("SleepLying");
        On("Pointer hand").SetBool("tap_loop", true);
        On("Container").SetTrigger("start");
        On("Character").SetTrigger("DoJoke");
        On("Stand").SetTrigger("DropIn");
        return Reach("Container", "Wait");
    }

    Task<> Play() override
    {
        co_await StandStill();

        co_await Step("open, celebrate, change and suck");
        On("Container").SetTrigger("open");
        On("Character").SetTrigger("Comemora");
        On("Stand").SetTrigger("changeSkin");
        On("Vacuum").SetTrigger("vaccum");
        co_await Reach("Vacuum", "Suck");
        co_await Reach("Container", "Opened");

        co_await Step("pop an item, and lose");
        On("Container").SetTrigger("pop");
        On("Character").SetTrigger("Derrota");
        On("Sleeper").Play("SleepStanding", 0.4f);
        co_await Reach("Container", "Pop");

        co_await Step("all leave");
        On("Container").SetTrigger("exit");
        On("Stand").SetTrigger("exit");
        On("Character").SetTrigger("ForceIdle");
        On("Pointer hand").SetTrigger("off");
        On("Pointer hand").SetBool("tap_loop", false);
        // Both must have reached Hidden before the next step, which brings them in again with
        // "tap" and "start".
        co_await Reach("Pointer hand", "Hidden");
        co_await Reach("Container", "Hidden");

        co_await Step("one tap, and ready");
        On("Pointer hand").SetTrigger("tap");
        On("Container").SetTrigger("start");
        On("Stand").SetTrigger("DropIn");
        On("Character").SetBool("IsReady", true);
        co_await Reach("Pointer hand", "Rest");
        co_await Reach("Character", "Ready");
    }
};

LIST_TYPE(AnimatorsSteps);

} // namespace
} // namespace Orbis
