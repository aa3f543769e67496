/*
 * Checks the look of buttons and a tab as they are locked, unlocked and switched, by reading the
 * role of their fill and the colour of their text. The steps share one sheet and run on from each
 * other: the tab has to be on when the tap comes, and the gamepad then turns it back on.
 */
#include "engine/input/EventSystem.h"
#include "engine/input/Hand.h"
#include "engine/text/Label.h"
#include "framework/design/elements/DsButton.h"
#include "framework/design/elements/DsImageSolid.h"
#include "tests/scenes/Steps.h"

namespace Kwex::Tamber {
namespace {

class PartsSteps final : public Steps {
public:
    static void Describe(TypeBuilder<PartsSteps>& type)
    {
        type.Name("Tests.PartsSteps");
        type.Base<Steps>();
    }

private:
    SceneObject& Part(const std::string& path) const { return At("Page/Sheet/Parts/" + path); }
    std::string FillOf(const std::string& path) const { return std::string(Part(path).Find<DsImageSolid>()->Role()); }
    // Compares colour values, so two names for an equal colour would both match.
    bool HasColour(const std::string& path, std::string_view name) const
    {
        return Part(path).Find<Label>()->GetColour() == Colour::Parse(name);
    }

    Task<> Play() override
    {
        co_await RealSeconds(0.1);
        // Taken once and used for both press and lift, so the finger goes up exactly where it went
        // down.
        const Vector2 held = Hand::PointOf(Part("Pressed"));
        co_await Hand::Press(held, 1);

        co_await Step("a finger holds the second Play; the locked button lies flat");
        co_await RealSeconds(1);
        Expect(FillOf("Off") == "well" && HasColour("Off/Text", "ink.light"), "a locked button is a well");
        // Must name the same finger, 1, that was pressed before the step began.
        co_await Hand::Lift(held, 1);

        co_await Step("unlocked, it is its own colour again");
        Part("Off").Find<DsButton>()->SetInteractable(true);
        Expect(FillOf("Off") == "mint" && HasColour("Off/Text", "ink"), "the button is mint");

        co_await Step("a tap turns the tab off, the gamepad turns it on");
        co_await Hand::Tap(Part("Tab"));
        Expect(FillOf("Tab") == "well", "the tab is off");
        // Gives the gamepad a known place to start from: the tab is one step to the left.
        Part("Gift").Find<DsButton>()->Select();
        for (const Control button : {Control::PadLeft, Control::South}) {
            co_await Hand::Push(button);
            co_await RealSeconds(0.3);
        }
        Expect(FillOf("Tab") == "sun", "the tab is on");
    }
};

LIST_TYPE(PartsSteps);

} // namespace
} // namespace Kwex::Tamber
