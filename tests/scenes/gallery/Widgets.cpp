/*
 * Works buttons, toggles, sliders and text fields with mouse, fingers, keyboard and gamepad.
 * Report subscribes to an event on all widgets of one type and writes each occurrence as a
 * sentence into the label Told. Play then acts through Hand and compares that sentence, so each
 * check sees only the latest event.
 */
#include "engine/base/Text.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Hand.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/TextField.h"
#include "engine/widgets/Toggle.h"
#include "tests/scenes/Steps.h"

#include <fmt/format.h>

namespace Orbis {
namespace {

class WidgetsSteps final : public Steps {
public:
    static void Describe(TypeBuilder<WidgetsSteps>& type)
    {
        type.Name("Tests.WidgetsSteps");
        type.Base<Steps>();
    }

private:
    SceneObject& First(const std::string& path) const { return At("Page/Panels/First/" + path); }
    SceneObject& Second(const std::string& path) const { return At("Page/Panels/Second/" + path); }
    Label& Told() const { return *Second("Told").Find<Label>(); }

    // The Word overloads turn an event's value into text with a leading space, so that it can be
    // joined straight to the sentence. A float keeps two significant digits: 8.0 becomes " 8".
    static std::string Word(bool isOn) { return isOn ? " on" : " off"; }
    static std::string Word(float number) { return fmt::format(" {:.2g}", number); }
    static std::string Word(const std::string& text) { return " " + text; }

    template <class Widget, class... Args>
    void Report(Event<Args...> Widget::* event, std::string_view what)
    {
        // Only widgets that exist now are subscribed. The handler keeps a copy of the name but
        // only a view of what, so what must outlive it, as the literals in OnCreated do.
        for (const ObjectRef<Widget>& widget : At("Page").FindAllBelow<Widget>())
            ((*widget).*event).Subscribe(*this, [this, what, name = widget->OwnerName()](Args... values) {
                // The fold joins one word for each value and starts from an empty string, so an
                // event without values works too: "Play was clicked", but "High is now on".
                Told().SetText(fmt::format("{} {}", name, what) + (std::string() + ... + Word(values)));
            });
    }

    void OnCreated() override
    {
        Report(&Button::Clicked, "was clicked");
        Report(&Toggle::ValueChanged, "is now");
        Report(&Slider::ValueChanged, "is now");
        Report(&TextField::Submitted, "was sent:");
        TextField& code = *Second("Code").Find<TextField>();
        // The field itself is the subscriber, since the handler holds a reference to it.
        code.Changed.Subscribe(code, [&code](const std::string& text) { code.SetText(ToUpperAscii(text)); });
    }

    void ExpectTold(const std::string& text) const { Expect(Told().Text() == text, text + ", not: " + Told().Text()); }

    Task<> Play() override
    {
        co_await Step("the mouse clicks Play");
        co_await Hand::TapAt(Hand::PointOf(First("Play")), MouseId);
        ExpectTold("Play was clicked");

        co_await Step("one finger holds Buy while another moves the slider");
        // Finger 0 stays down until the Lift below while finger 1 drags. Buy reports its click
        // only on lifting, so the slider's sentence can be checked in between.
        co_await Hand::Press(Hand::PointOf(First("Row/Buy")), 0);
        const SceneObject& track = Second("Players/Track");
        co_await Hand::Drag(Hand::PointOf(track, {0.25f, 0.5f}), Hand::PointOf(track, {0.75f, 0.5f}), 0.5, 1);
        ExpectTold("Players is now 8");
        co_await Hand::Lift(Hand::PointOf(First("Row/Buy")), 0);
        ExpectTold("Buy was clicked");

        co_await Step("typing a code and a name");
        co_await Hand::Tap(Second("Code"));
        co_await Hand::Type("k7-x2 mq99");
        co_await Hand::TypeKey(Control::Enter);
        // The handler in OnCreated makes the letters upper case; the field itself leaves out the
        // hyphen and the space and stops after six characters, which drops the 99.
        ExpectTold("Code was sent: K7X2MQ");
        co_await Hand::Tap(Second("Name"));
        co_await Hand::Type("A name so long that it slides: João, Ирина, 小明");
        // Left with Shift, twice, selects the last two characters.
        co_await Hand::TypeKey(Control::Left, {.Shift = true});
        co_await Hand::TypeKey(Control::Left, {.Shift = true});

        co_await Step("the gamepad walks to a tab and chooses it");
        // The tap gives the gamepad a selected widget to start from. Three pushes then move the
        // selection, and South presses what it has reached.
        co_await Hand::Tap(First("Play"));
        for (const Control button : {Control::PadDown, Control::PadDown, Control::PadRight, Control::South}) {
            co_await Hand::Push(button);
            co_await RealSeconds(0.3);
        }
        ExpectTold("High is now on");
    }
};

LIST_TYPE(WidgetsSteps);

} // namespace
} // namespace Orbis
