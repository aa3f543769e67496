#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/design/layouts/DsLayoutHelper.h"
#include "game/Valdor.h"

namespace Orbis {
class Rectangle;
class ScrollBar;
class Toggle;
} // namespace Orbis

namespace Kwex::Valdor {

/// The one long page of the settings. Places on it go from 1 at its top to 0; the shortcut of the section in view is lit.
class SettingsView final : public Component {
public:
    static void Describe(TypeBuilder<SettingsView>& type);

    void Init();
    void ChangeButtonToAndroid() { ChangeButtons("ConnectAndroid"); }
    void ChangeButtonToIos() { ChangeButtons("ConnectIos"); }
    void ScrollToPosition(float place);

    /// Where the system section begins, which depends on the window's shape.
    float ShortcutSystemValue() const;

private:
    void ChangeButtons(const std::string& preset);
    void OnValueChanged();

    ObjectRef<DsLayoutHelper> ButtonSocialLogin;
    ObjectRef<DsLayoutHelper> ButtonSocialLogout;
    ObjectRef<ScrollBar> Scrollbar;
    ObjectRef<Rectangle> Window;
    ObjectRef<Rectangle> Page;
    ObjectRef<Rectangle> PreferencesSection;
    ObjectRef<Toggle> Shortcut1Preferences;
    ObjectRef<Toggle> Shortcut2System;
    ObjectRef<Toggle> Shortcut3Support;
    ObjectRef<Toggle> ToggleHapticsOn;
    ObjectRef<Toggle> ToggleHapticsOff;
    ObjectRef<DsLayoutChanger> HapticsLayoutChanger;
    Tween Scrolling;
};

} // namespace Kwex::Valdor
