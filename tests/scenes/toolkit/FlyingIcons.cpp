/*
 * Sends reward icons flying from buttons and checks what the purses read afterwards. Each
 * generator's events drive two things: the first arrival makes the purse count up by the amount
 * sent, and completion raises a tally that the scripted play waits on. That tally only grows over
 * the run, so the play waits for 1, 2, 3 and 4 in turn and its parts can't be reordered freely.
 */
#include "engine/animation/ObjectTweens.h"
#include "engine/input/Hand.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "framework/effects/flying/VoraFxUfoGenerator.h"
#include "tests/scenes/Steps.h"

namespace Kwex::Tamber {
namespace {

/// Swells at each arrival, and counts up from the first one on.
class PurseCounter final : public Component {
public:
    static void Describe(TypeBuilder<PurseCounter>& type)
    {
        type.Name("Tests.PurseCounter");
        type.Base<Component>();
    }

    // Aims at the running sum, not at the number on show plus the amount: if 250 are owed while
    // 100 show, another 8 leads to 258, not 108. The old tween is killed first, or two would write
    // the same number.
    void CountUpBy(int amount)
    {
        Total += amount;
        Counting.Kill();
        Counting = TweenProperty(*this, &PurseCounter::Shown, &PurseCounter::Show, float(Total), 0.5f);
    }

private:
    void OnCreated() override { Owner().Find<BagItem>()->OnCollect.Subscribe(*this, &PurseCounter::Punch); }

    void Punch()
    {
        Swelling.Kill();
        // Sets the scale outright, so quick arrivals restart the swell at 1.18 and don't pile up.
        Owner().SetLocalScale(Vector3(1.18f));
        Swelling = TweenScale(Owner(), Vector3(1), 0.12f);
    }

    float Shown() const { return Counted; }
    void Show(float amount)
    {
        Counted = amount;
        Owner().At("Amount").Find<Label>()->SetText(std::to_string(std::lround(amount)));
    }

    // Where the count is heading; Counted is what the label shows, and lags behind while the tween
    // runs.
    int Total = 0;
    float Counted = 0;
    Tween Counting;
    Tween Swelling;
};

class FlyingIconsSteps final : public Steps {
public:
    static void Describe(TypeBuilder<FlyingIconsSteps>& type)
    {
        type.Name("Tests.FlyingIconsSteps");
        type.Base<Steps>();
    }

private:
    VoraFxUfoGenerator& Generator(const std::string& reward) const
    {
        return *At("Page/" + reward).FindBelow<VoraFxUfoGenerator>();
    }
    void ExpectPurse(const std::string& reward, const std::string& amount) const
    {
        Expect(At<Label>("Page/" + reward + "Purse/Amount").Text() == amount, reward + " stand at " + amount);
    }

    void OnCreated() override
    {
        for (const std::string reward : {"Coins", "Gems", "Stars"}) {
            VoraFxUfoGenerator& generator = Generator(reward);
            At<Button>("Page/" + reward + "/Take").Clicked.Subscribe(generator, [&generator] { generator.StartUfos(); });
            generator.OnComplete.Subscribe(*this, [this] { Completed++; });
            // Stars have no purse, so this lookup may come back empty; their completion is still
            // tallied above.
            if (SceneObject* const purse = At("Page").FindAt(reward + "Purse")) {
                PurseCounter& counter = *purse->Find<PurseCounter>();
                // Capturing references by reference binds the objects themselves, so the handler
                // outlives this pass of the loop. The amount is read on arrival, not here.
                generator.OnFirstTargetReached.Subscribe(counter, [&] { counter.CountUpBy(generator.UfosAmount); });
            }
        }
    }

    // Waits for the exact count: a generator that completed twice would overshoot it, and the wait
    // would not be met.
    Task<> Completions(int count)
    {
        return WaitUntil([this, count] { return Completed == count; }, "all icons are gone");
    }

    Task<> Play() override
    {
        co_await Step("coins fly to their purse");
        co_await Hand::Tap(At("Page/Coins/Take"));
        co_await Completions(1);
        // The count takes half a second from the first arrival, so the last icon must be gone no
        // sooner than that for the final number to show here.
        ExpectPurse("Coins", "250");

        co_await Step("the gamepad takes the gems: the same icon in another look");
        co_await Hand::Push(Control::PadRight);
        co_await Hand::Push(Control::South);
        co_await Completions(2);
        ExpectPurse("Gems", "8");

        co_await Step("stars have no purse, and pop");
        co_await Hand::Tap(At("Page/Stars/Take"));
        co_await Completions(3);

        co_await Step("cancelled coins never arrive");
        co_await Hand::Tap(At("Page/Coins/Take"));
        // Long enough for icons to be under way, but it must end before the first arrives, or the
        // purse would head for 500. Cancelling still has to raise the completion, as the fourth is
        // awaited next.
        co_await Seconds(0.6);
        Generator("Coins").CancelUfos();
        co_await Completions(4);
        ExpectPurse("Coins", "250");
    }

    int Completed = 0;
};

LIST_TYPE(FlyingIconsSteps, PurseCounter);

} // namespace
} // namespace Kwex::Tamber
