/*
 * Runs the settings overlay: it fills the labels, ties buttons and sliders to their services, and
 * leads the player through connecting a social account. DidLoad does all the wiring, and leaving
 * the page saves the settings. SocialLogin ends in a sync modal or, when another player is linked
 * to the account, in ResolveConflict. That either switches the device to the linked player or logs
 * out again. After a switch HasSwitchedAccount keeps the page from being dismissed.
 */
#include "game/screens/settings/SettingsScene.h"

#include "engine/host/Engine.h"
#include "engine/platform/Clipboard.h"
#include "engine/tasks/Tasks.h"
#include "engine/widgets/Toggle.h"
#include "framework/locale/LocaleService.h"
#include "framework/logging/Log.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/settings/LegalPages.h"
#include "game/screens/settings/SettingsView.h"
#include "game/screens/settings/TryToStore.h"
#include "game/screens/settings/VolumeSliderController.h"
#include "game/screens/settings/account/DataManagementModalScene.h"
#include "game/screens/settings/account/PlayerConflictModalScene.h"
#include "game/screens/settings/account/PlayerSyncModalScene.h"
#include "game/screens/settings/locale/CountrySelectionModalScene.h"
#include "game/screens/settings/locale/LanguageSelectionModalScene.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/ApplicationService.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/config/IConfigService.h"
#include "game/services/contact/IContactUsService.h"
#include "game/services/settings/ISettingsService.h"
#include "game/services/social/ISocialService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/popups/PopupManager.h"

namespace Kwex::Valdor {

// HasSwitchedAccount is left out, as it is state of the running page and not something to be
// bound.
void SettingsScene::Describe(TypeBuilder<SettingsScene>& type)
{
    type.Name("Kwex.Valdor.Controller.SettingsScene");
    type.Base<BaseValdorScene>();
    type.Required("SettingsView", &SettingsScene::SettingsView);
    type.Required("Kinomator", &SettingsScene::Kinomator);
    type.Required("LeftHandedLayoutButton", &SettingsScene::LeftHandedLayoutButton);
    type.Required("SliderSfx", &SettingsScene::SliderSfx);
    type.Required("SliderMusic", &SettingsScene::SliderMusic);
    type.Required("LeaveSceneButton", &SettingsScene::LeaveSceneButton);
    type.Required("ShortcutPreferences", &SettingsScene::ShortcutPreferences);
    type.Required("ShortcutSystem", &SettingsScene::ShortcutSystem);
    type.Required("ShortcutSupport", &SettingsScene::ShortcutSupport);
    type.Required("SocialLoginButton", &SettingsScene::SocialLoginButton);
    type.Required("SocialLogoutButton", &SettingsScene::SocialLogoutButton);
    type.Required("CountrySelectionButton", &SettingsScene::CountrySelectionButton);
    type.Required("LanguageSelectionButton", &SettingsScene::LanguageSelectionButton);
    type.Required("PrivacyPolicyButton", &SettingsScene::PrivacyPolicyButton);
    type.Required("TermsOfUseButton", &SettingsScene::TermsOfUseButton);
    type.Required("DataManagementButton", &SettingsScene::DataManagementButton);
    type.Required("FaqButton", &SettingsScene::FaqButton);
    type.Required("ContactUsButton", &SettingsScene::ContactUsButton);
    type.Required("CopyButton", &SettingsScene::CopyButton);
    type.Required("SocialLoginText", &SettingsScene::SocialLoginText);
    type.Required("SocialLogoutText", &SettingsScene::SocialLogoutText);
    type.Required("CurrentCountryText", &SettingsScene::CurrentCountryText);
    type.Required("CurrentLanguageText", &SettingsScene::CurrentLanguageText);
    type.Required("PlayerIdText", &SettingsScene::PlayerIdText);
    type.Required("AppVersionText", &SettingsScene::AppVersionText);
}
LIST_TYPE(SettingsScene);

// Nothing here has to be waited for, so the task it returns is already complete.
Task<> SettingsScene::DidLoad()
{
    LeaveSceneButton->SetClick([this] { OnBackClick(); });
    SetUpShortcuts();
    SetUpSocialButtons();
    SetUpLocale();
    SetUpSupport();
    SetUpPreferences();
    GetService<IValdorAnalyticsService>()->NavScreenSettingsOpened();
    return CompletedTask();
}

Task<> SettingsScene::ValdorWillAppear()
{
    return Kinomator->PlayAndWait(KinomationPreset::Intro);
}

Task<> SettingsScene::ValdorWillDisappear()
{
    // The slider callbacks set the volumes without calling SaveSettings, so this keeps them. It
    // comes before the outro, so saving doesn't hang on the animation.
    GetService<ISettingsService>()->SaveSettings();
    return Kinomator->PlayAndWait(KinomationPreset::Outro);
}

// The leave button calls this as well, so both ways out close the overlay alike.
void SettingsScene::OnBackClick()
{
    GetManager<SceneManager>()->CloseOverlay(Ref(this)).Forget();
}

void SettingsScene::SetUpShortcuts()
{
    // Init subscribes the view to its scroll bar, which is what lights the shortcuts as the page
    // moves.
    SettingsView->Init();
    ShortcutPreferences->SetClick([this] { SettingsView->ScrollToPosition(1); });
    // The place is worked out at each tap, because it changes with the size of the window. The
    // other two sections sit at the fixed ends, 1 for the top and 0 for the bottom.
    ShortcutSystem->SetClick([this] { SettingsView->ScrollToPosition(SettingsView->ShortcutSystemValue()); });
    ShortcutSupport->SetClick([this] { SettingsView->ScrollToPosition(0); });
}

void SettingsScene::SetUpPreferences()
{
    const Ref<ISettingsService> settings = GetService<ISettingsService>();
    // The callbacks hold the settings service itself and don't need the scene.
    SliderSfx->Init(settings->Settings()->SoundFxVolume, [settings](float volume) { settings->SetSoundFxVolume(volume); });
    SliderMusic->Init(settings->Settings()->MusicVolume, [settings](float volume) { settings->SetMusicVolume(volume); });
    // Set before the subscription below, so that showing the stored choice can't run the handler
    // and save it again.
    LeftHandedLayoutButton->SetIsOn(settings->Settings()->LeftHandedLayout);
    LeftHandedLayoutButton->ValueChanged.Subscribe(*this, [settings](bool isLeftHanded) {
        settings->SetLeftHandedLayout(isLeftHanded);
        settings->SaveSettings(); // several things on this page end in a restart, and then it never closes
    });
}

void SettingsScene::SetUpLocale()
{
    const Ref<ILocale> locale = GetService<ILocaleService>()->Locale();
    // The default country stands for no choice, so a translated text is shown in place of its
    // name.
    if (locale->Country()->Default())
        CurrentCountryText->SetTextKey(TextKey::settings_country_none);
    else
        CurrentCountryText->SetText(locale->Country()->Name());
    CurrentLanguageText->SetText(locale->Language()->Name());
    CountrySelectionButton->SetClick(
        [this] { GetManager<SceneManager>()->PushOverlay(MakeRef<CountrySelectionModalSceneData>(), true).Forget(); });
    LanguageSelectionButton->SetClick(
        [this] { GetManager<SceneManager>()->PushOverlay(MakeRef<LanguageSelectionModalSceneData>(), true).Forget(); });
}

void SettingsScene::SetUpSupport()
{
    const Ref<IValdorAnalyticsService> analytics = GetService<IValdorAnalyticsService>();
    // Taken once as a string, so the label, the copy button and the contact request all use the id
    // the page was opened with.
    const std::string playerId = GetService<IAccountService>()->PlayerLocal()->Id.ToString();
    PrivacyPolicyButton->SetClick([this] { OpenPrivacyPolicy(*this); });
    TermsOfUseButton->SetClick([this] { OpenTermsOfUse(*this); });
    DataManagementButton->SetClick(
        [this] { GetManager<SceneManager>()->PushOverlay(MakeRef<DataManagementModalSceneData>(), true).Forget(); });
    FaqButton->SetClick([this, analytics] {
        analytics->NavScreenFaqOpened();
        // The address is read from the config at the tap, not when the page loads.
        BaseScene::OpenUrl(GetService<IConfigService>()->Config()->Env.FaqUrl);
    });
    ContactUsButton->SetClick([this, analytics, playerId] {
        analytics->NavScreenContactUsOpened();
        GetService<IContactUsService>()->SendContactUs(playerId);
    });
    CopyButton->SetClick([this, playerId] {
        Engine::Get<Clipboard>().SetText(playerId);
        GetPersistentObject<PopupManager>()->ShowText(TextKey::id_copied);
    });
    PlayerIdText->SetText(playerId);
    AppVersionText->SetText(GetService<IApplicationService>()->GetVersionAndBuildNumber());
}

/// Play Games has no signing out, so that button is only a badge.
void SettingsScene::SetUpSocialButtons()
{
    // Sets the look of both buttons, the one for connecting and the badge.
    SettingsView->ChangeButtonToAndroid();
    SocialLoginText->SetTextKey(TextKey::login_button_google);
    SocialLogoutText->SetTextKey(TextKey::connected_google);
    SocialLogoutButton->SetInteractable(false);
    SocialLoginButton->SetClick([this] { SocialLogin().Forget(); });
    SocialLogoutButton->SetClick([this] { SocialLogout(); });
    UpdateSocialButtons();
}

// Exactly one of the two buttons shows, depending on the connection. Nothing here listens for
// changes, so whatever logs in or out has to call this afterwards.
void SettingsScene::UpdateSocialButtons()
{
    const bool isConnected = GetService<ISocialService>()->IsConnected();
    SocialLoginButton->SetActive(!isConnected);
    SocialLogoutButton->SetActive(isConnected);
}

// Logs in, then acts on whether the social account already belongs to another player.
Task<> SettingsScene::SocialLogin()
{
    const auto response = co_await AsyncResponseCaller::Call([social = GetService<ISocialService>()] { return social->Login(); });
    // Without a result there is nothing to act on, and after the wait the scene may have gone. The
    // buttons then stay as they were.
    if (response.Fail() || !response.Data || !IsAlive())
        co_return;
    switch (response.Data->Conflict) {
    // No other player is involved, so the sync modal gets the local player.
    case PlayerConflictResult::None:
        GetManager<SceneManager>()
            ->PushOverlayWhenIdle(MakeRef<PlayerSyncModalSceneData>(GetService<IAccountService>()->PlayerLocal()))
            .Forget();
        break;
    case PlayerConflictResult::Conflict:
        // Not waited for, so the buttons below already show the connection while the player is
        // still choosing. If the choice ends in a logout, SocialLogout updates them again.
        ResolveConflict(response.Data).Forget();
        break;
    default:
        // Returns before the update below, so an unexpected result leaves the buttons alone.
        co_return Log::E(this, InvalidOperationError("Player Conflict: " + NameOf(response.Data->Conflict)));
    }
    UpdateSocialButtons();
}

// Lets the player choose between the linked player and the present one, and carries out the
// choice.
Task<> SettingsScene::ResolveConflict(Ref<PlayerSocialConnect> connect)
{
    // Both are fetched before the first wait, because they are used after it without asking
    // whether the scene is still alive.
    const ObjectRef<SceneManager> navigation = GetManager<SceneManager>();
    const Ref<IValdorAnalyticsService> analytics = GetService<IValdorAnalyticsService>();
    analytics->NavModalAccountConflictOpened(connect->RecoverPlayer->Id);
    const auto modal = co_await navigation->PushOverlayWhenIdle(MakeRef<PlayerConflictModalSceneData>(connect));
    // Any answer other than LinkedPlayer counts as keeping the present player.
    const bool takesLinked = co_await modal->WaitOption() == PlayerConflitModalOption::LinkedPlayer;
    analytics->AccountConflictResolved(connect->RecoverPlayer->Id, takesLinked);
    co_await modal->WaitForExit(); // it answers before it has gone, and would stand behind what follows
    // The answer has been reported by now even if the scene is gone, but no account is switched
    // without it.
    if (!IsAlive())
        co_return;

    // Only a successful HandleAccountConflict makes this true, so turning the linked player down
    // and failing to switch both lead to the logout below.
    bool hasSwitched = false;
    if (takesLinked)
        co_await TryToStore([&] { hasSwitched = GetService<IAccountService>()->HandleAccountConflict(connect).Ok; });
    if (!hasSwitched)
        co_return SocialLogout();

    HasSwitchedAccount = true; // the device is now the other player's, so the restart must come
    // Shows the recovered player, not the local one as after a login without conflict. The flag is
    // set before this wait, so the page can't be dismissed while the modal is on its way.
    co_await navigation->PushOverlayWhenIdle(MakeRef<PlayerSyncModalSceneData>(connect->RecoverPlayer));
}

// ResolveConflict comes here when the present player stays.
void SettingsScene::SocialLogout()
{
    GetService<ISocialService>()->Logout();
    UpdateSocialButtons();
}

} // namespace Kwex::Valdor
