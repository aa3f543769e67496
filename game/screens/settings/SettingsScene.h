/*
 * Declares the settings overlay. The SetUp methods each wire one part of the page when it loads,
 * while the social methods work together later: SocialLogin hands a conflict to ResolveConflict,
 * which may fall back to SocialLogout.
 */
#pragma once
#include "framework/motion/KinomatorBase.h"
#include "game/screens/settings/SettingsSceneData.h"
#include "game/widgets/BaseValdorScene.h"

namespace Orbis {
class Toggle;
} // namespace Orbis

namespace Kwex::Valdor {

class ButtonController;
class PlayerSocialConnect;
class SettingsView;
class TextController;
class VolumeSliderController;

/// The player's preferences, language, country and account, and the ways to help.
class SettingsScene final : public BaseValdorSceneOf<SettingsSceneData> {
public:
    static void Describe(TypeBuilder<SettingsScene>& type);

    void OnBackClick() override;
    // True until ResolveConflict has switched the account. From then on the page has to stay,
    // since it still shows the former player's data.
    bool MayBeDismissed() const override { return !HasSwitchedAccount; }

private:
    Task<> DidLoad() override;
    Task<> ValdorWillAppear() override;
    Task<> ValdorWillDisappear() override;

    void SetUpShortcuts();
    void SetUpPreferences();
    void SetUpLocale();
    void SetUpSocialButtons();
    void SetUpSupport();

    // To be called after each change of the connection, as the buttons don't follow it by
    // themselves.
    void UpdateSocialButtons();
    Task<> SocialLogin();
    // Takes the result of a login whose account belongs to another player. It outlives the call in
    // SocialLogin, which doesn't wait for it.
    Task<> ResolveConflict(Ref<PlayerSocialConnect> connect);
    void SocialLogout();

    ObjectRef<Valdor::SettingsView> SettingsView;
    ObjectRef<KinomatorBase> Kinomator;
    // Saves at each change, unlike the two sliders.
    ObjectRef<Toggle> LeftHandedLayoutButton;
    ObjectRef<VolumeSliderController> SliderSfx;
    ObjectRef<VolumeSliderController> SliderMusic;
    ObjectRef<ButtonController> LeaveSceneButton;
    ObjectRef<ButtonController> ShortcutPreferences;
    ObjectRef<ButtonController> ShortcutSystem;
    ObjectRef<ButtonController> ShortcutSupport;
    ObjectRef<ButtonController> SocialLoginButton;
    ObjectRef<ButtonController> SocialLogoutButton;
    ObjectRef<ButtonController> CountrySelectionButton;
    ObjectRef<ButtonController> LanguageSelectionButton;
    ObjectRef<ButtonController> PrivacyPolicyButton;
    ObjectRef<ButtonController> TermsOfUseButton;
    ObjectRef<ButtonController> DataManagementButton;
    ObjectRef<ButtonController> FaqButton;
    ObjectRef<ButtonController> ContactUsButton;
    ObjectRef<ButtonController> CopyButton;
    ObjectRef<TextController> SocialLoginText;
    ObjectRef<TextController> SocialLogoutText;
    ObjectRef<TextController> CurrentCountryText;
    ObjectRef<TextController> CurrentLanguageText;
    ObjectRef<TextController> PlayerIdText;
    ObjectRef<TextController> AppVersionText;
    // Goes from false to true once and is never set back.
    bool HasSwitchedAccount = false;
};

} // namespace Kwex::Valdor
