/*
 * Scrolls the settings page and lights the shortcut of the section in view. Shortcuts call
 * ScrollToPosition, which moves the scroll bar, and each change of the bar leads to
 * OnValueChanged. Init makes these subscriptions, so it has to run first.
 */
#include "game/screens/settings/SettingsView.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/canvas/Rectangle.h"
#include "engine/widgets/ScrollBar.h"
#include "engine/widgets/Toggle.h"

namespace Kwex::Valdor {

static constexpr float ScrollSeconds = 0.25f;
// At this place or below, the support shortcut is lit. It must stay under LowestSystemValue, or
// the system shortcut could scroll to a place that counts as support.
static constexpr float SupportValue = 0.33f;

/// On a tall window the page ends before the system section has reached the top. Its shortcut must still be the one that is lit.
static constexpr float LowestSystemValue = 0.4f;

void SettingsView::Describe(TypeBuilder<SettingsView>& type)
{
    type.Name("Kwex.Valdor.View.Settings.SettingsView");
    type.Base<Component>();
    type.Required("ButtonSocialLogin", &SettingsView::ButtonSocialLogin);
    type.Required("ButtonSocialLogout", &SettingsView::ButtonSocialLogout);
    type.Required("Scrollbar", &SettingsView::Scrollbar);
    type.Required("Window", &SettingsView::Window);
    type.Required("Page", &SettingsView::Page);
    type.Required("PreferencesSection", &SettingsView::PreferencesSection);
    type.Required("Shortcut1Preferences", &SettingsView::Shortcut1Preferences);
    type.Required("Shortcut2System", &SettingsView::Shortcut2System);
    type.Required("Shortcut3Support", &SettingsView::Shortcut3Support);
    type.Required("ToggleHapticsOn", &SettingsView::ToggleHapticsOn);
    type.Required("ToggleHapticsOff", &SettingsView::ToggleHapticsOff);
    type.Required("HapticsLayoutChanger", &SettingsView::HapticsLayoutChanger);
}
LIST_TYPE(SettingsView);

void SettingsView::Init()
{
    Scrollbar->ValueChanged.Subscribe(*this, [this](float) { OnValueChanged(); });
    ToggleHapticsOn->ValueChanged.Subscribe(*this, [this](bool isOn) {
        // Only the toggle that goes on changes the layout; the one going off is ignored.
        if (isOn)
            HapticsLayoutChanger->ChangeTo("On");
    });
    ToggleHapticsOff->ValueChanged.Subscribe(*this, [this](bool isOn) {
        if (isOn)
            HapticsLayoutChanger->ChangeTo("Off");
    });
}

void SettingsView::ChangeButtons(const std::string& preset)
{
    ButtonSocialLogin->ChangeTo(preset);
    ButtonSocialLogout->ChangeTo(preset);
}

float SettingsView::ShortcutSystemValue() const
{
    // The part of the page that doesn't fit the window, at least 1 so that the division holds when
    // everything fits. With a page of 3000, a window of 1000 and preferences of 800, the result is
    // 1 - 800 / 2000 = 0.6. A window of 2200 gives 1 - 800 / 800 = 0, raised to 0.4.
    const float hidden = std::max(Page->Size().y - Window->Size().y, 1.0f);
    return std::max(1 - PreferencesSection->Size().y / hidden, LowestSystemValue);
}

void SettingsView::ScrollToPosition(float place)
{
    // A scroll still under way is stopped, or two tweens would pull the bar to different places.
    Scrolling.Kill();
    Scrolling = TweenProperty(*Scrollbar, &ScrollBar::Value, &ScrollBar::SetValue, place, ScrollSeconds);
}

void SettingsView::OnValueChanged()
{
    const float place = Scrollbar->Value();
    // The margin of a tenth makes the system shortcut's own place count as system. With that place
    // at 0.6, preferences begin above 0.66.
    if (place > ShortcutSystemValue() * 1.1f)
        Shortcut1Preferences->SetIsOn(true);
    else
        (place > SupportValue ? Shortcut2System : Shortcut3Support)->SetIsOn(true);
}

} // namespace Kwex::Valdor
