/*
 * Tries what the phone lays over the game: adverts, a banner, the consent form, the review card
 * and the debug pages. OfferMenu has a button for each service call and writes the answer into its
 * Outcome text. OffersSteps taps such a button, works the sheet that the phone puts up and then
 * waits for the answer in that text. Arrange sets the phone's switches and opens the menu before
 * Play begins.
 */
#include "engine/tasks/Tasks.h"
#include "engine/text/Lettering.h"
#include "framework/application/BackManager.h"
#include "framework/phone/consent/ConsentManagerPlatform.h"
#include "framework/phone/desktop/PhoneSheet.h"
#include "framework/phone/ports/AdMediation.h"
#include "framework/phone/ports/StoreReview.h"
#include "framework/phone/review/ReviewManager.h"
#include "framework/phone/steering/PhoneSwitches.h"
#include "framework/services/InternetService.h"
#include "game/services/ads/IAdService.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/widgets/ButtonController.h"
#include "tests/scenes/ApplicationSteps.h"

namespace Kwex::Valdor {
namespace {

struct OfferMenuData final : ISceneData {
    std::string SceneName() const override { return "phone/OfferMenu"; }
};

class OfferMenu final : public BaseSceneOf<OfferMenuData> {
public:
    static void Describe(TypeBuilder<OfferMenu>& type)
    {
        type.Name("Tests.OfferMenu");
        type.Base<BaseScene>();
    }

    Lettering& Outcome() const { return *GetCanvas().Owner().At("Outcome").Find<Lettering>(); }

private:
    // Each button starts a task that nobody waits for; Tell carries its answer to the screen. The
    // two debug pages bring no answer and leave the text as it is.
    Task<> Load() override
    {
        On("Advert", [this] { Tell(Watch()).Forget(); });
        On("Link", [this] { Tell(MakeLink()).Forget(); });
        On("Form", [this] { Tell(Ask()).Forget(); });
        On("Review", [this] { Tell(Review()).Forget(); });
        On("Debugger", [] { Tamber::GetService<IAdService>()->ShowDebugScene(); });
        On("ByHand", [] { Scenes::Current().LoadNow("DebugCmp", LoadMode::Additive); });
        return CompletedTask();
    }

    void On(const std::string& name, std::function<void()> action) const
    {
        GetCanvas().Owner().At("Menu/" + name).Find<ButtonController>()->SetClick(action);
    }

    // Shows the answer of a task once it has one.
    Task<> Tell(Task<std::string> outcome)
    {
        // Clears the last answer first. Two adverts in a row end with "No reward", and without
        // this the second wait could be met by the first one's text.
        Outcome().SetText("");
        const std::string text = co_await outcome;
        // The menu may have gone while the answer was awaited, and its text with it.
        if (IsAlive())
            Outcome().SetText(text);
    }

    static Task<std::string> Watch()
    {
        const auto offer = Tamber::GetService<IAdService>()->GetPlacementService<IRewardedLumoRoadMultiplyService>();
        // Without an offer the answer comes at once and no sheet opens, which is why
        // PlayMissingAdverts taps the button itself instead of calling Open.
        if (!offer->CanShowOffer())
            co_return "No offer";
        co_return co_await offer->ShowAsync() ? "Rewarded" : "No reward";
    }

    static Task<std::string> MakeLink()
    {
        co_return (co_await Tamber::GetService<IFriendshipService>()->GenerateLinkToInviteFriend()).Data;
    }

    static Task<std::string> Ask()
    {
        const auto platform = MakeRef<ConsentManagerPlatform>();
        // The form is shown only if it is required, so the platform is reset before Init to let
        // each tap start afresh.
        platform->Reset();
        co_await platform->Init();
        co_return "Purposes " + (co_await platform->ShowConsentFormIfRequired()).Data.PurposeConsents;
    }

    static Task<std::string> Review()
    {
        co_await MakeRef<ReviewManager>()->ShowDialog();
        // ShowDialog gives no result to pass on, so the newest entry of the simulator's journal is
        // told instead.
        co_return Simulator::Journal().back();
    }
};

class OffersSteps final : public ApplicationSteps {
public:
    static void Describe(TypeBuilder<OffersSteps>& type)
    {
        type.Name("Tests.OffersSteps");
        type.Base<ApplicationSteps>();
    }

private:
    Task<> Arrange() override
    {
        // The steps work by tapping the phone's sheets, so adverts, consent forms and the review
        // card are all set to appear on screen before the menu opens.
        RunPhoneSwitch("ad-outcome on-screen");
        Simulator::Of<IConsentForms>().IsOnScreen = true;
        Simulator::Of<IStoreReview>().IsOnScreen = true;
        co_await Navigation().WhenIdle();
        Navigation().ReplaceStack(MakeRef<OfferMenuData>());
        co_await Shown<OfferMenu>();
    }

    Task<> Play() override
    {
        co_await Booted();
        co_await PlayAdverts();
        co_await PlayBanner();
        co_await PlaySheets();
        co_await PlayMissingAdverts();
    }

    Task<> PlayAdverts()
    {
        co_await Open("Advert", "an advert, watched to its end");
        // Continue is pressed only after the end part is active; leaving by Close before that is
        // the case below, without a reward.
        co_await WaitUntil([] { return Sheet()->Owner().At("Safe/End").IsActive(); }, "the countdown ends");
        co_await Press("Safe/End/Continue");
        co_await Tells("Rewarded");

        co_await Open("Advert", "one that is closed early");
        co_await Press("Safe/Close");
        co_await Tells("No reward");

        co_await Open("Advert", "the back key closes it too");
        // Goes to the topmost back handler directly, which has to be the advert's while it is
        // open.
        GetManager<BackManager>()->Topmost()->OnBackClick();
        co_await Tells("No reward");
    }

    /// No screen asks for one, so the phone is asked directly.
    Task<> PlayBanner()
    {
        const Ref<IAdMediation> mediation = GetPort<IAdMediation>();
        co_await Step("a banner, around which the game goes on");
        mediation->CreateBanner("strip", {.Position = BannerPosition::BottomCenter});
        mediation->ShowBanner("strip", "menu");
        // Checked without a wait, so the banner has to stand as soon as ShowBanner returns.
        Expect(Sheet()->Owner().At("Safe/Bottom").IsActive(), "it stands where it was asked for");
        co_await Step("a friend link");
        // Tapped while the banner is up, to show that the menu beneath still answers.
        co_await Tap("Menu/Link");
        co_await Tells("Type=FriendshipInvite");
        mediation->DestroyBanner("strip");
        // The banner is a PhoneSheet too. If it were still there, the next Open would take it for
        // the sheet it waits for.
        co_await WaitUntil([] { return !Sheet(); }, "the banner goes");
    }

    Task<> PlaySheets()
    {
        co_await Open("Form", "the consent form");
        co_await Press("Safe/Panel/Question/Options");
        co_await Press("Safe/Panel/Choices/Measure");
        co_await Press("Safe/Panel/Choices/Save");
        co_await Tells("Purposes 10000010000");

        co_await Open("Review", "the review card");
        co_await Press("Safe/Panel/Stars/4");
        co_await Tells("review 4");

        co_await Open("Debugger", "the mediation's debugger");
        co_await Press("Page/Close");

        co_await Step("the consent flow by hand");
        co_await Tap("Menu/ByHand");
        // The page belongs to a scene loaded beside the menu, not to a phone sheet, so it is found
        // by name and tapped without Press.
        const ObjectRef<SceneObject> page = Scenes::Current().FindNamed("DebugCmp")->At("Page");
        co_await Step("its first step");
        co_await Hand::Tap(page->At("Buttons/Initialize"));
        co_await Step("back");
        Expect(page->At("Data").Find<Lettering>()->Text().starts_with("PrivacyOptionsRequired - True\n{\n  \"IABTCF_"),
            "the values show");
        co_await Hand::Tap(page->At("Buttons/Back"));
    }

    Task<> PlayMissingAdverts()
    {
        co_await Step("offline there is no offer");
        // The fault alone changes nothing that the game has noticed; the awaited check lets the
        // internet service find out before the advert is asked for. The same pair, clear and
        // check, brings it back online.
        Backend->Control("fault generate_204 drop");
        co_await Tamber::GetService<IInternetService>()->CheckInternet();
        co_await Tap("Menu/Advert");
        co_await Tells("No offer");
        Backend->Control("clear");
        co_await Tamber::GetService<IInternetService>()->CheckInternet();

        // Switched on while one advert is still at hand: that one opens as usual, and once it is
        // closed there is no other to offer.
        RunPhoneSwitch("ad-no-fill on");
        co_await Open("Advert", "nor after the last advert, where no network has another");
        co_await Press("Safe/Close");
        co_await Step("no fill");
        co_await Tap("Menu/Advert");
        co_await Tells("No offer");
        // Switched back so that adverts can be had again after these steps.
        RunPhoneSwitch("ad-no-fill off");
    }

    // Empty when no sheet is up. It is looked up at each call, because every sheet is a new
    // object.
    static ObjectRef<PhoneSheet> Sheet() { return Scenes::Current().Find<PhoneSheet>(); }

    // Only for entries that bring up a sheet, since it waits for one.
    Task<> Open(std::string entry, std::string what)
    {
        co_await Step(what);
        co_await Tap("Menu/" + entry);
        co_await WaitUntil([] { return bool(Sheet()); }, "the phone shows it");
    }

    // The path starts at the sheet's own object, and a sheet has to be open.
    Task<> Press(std::string path)
    {
        co_await Step(path);
        co_await Hand::Tap(Sheet()->Owner().At(path));
    }

    // Looks for a part of the answer, so that a link can be recognised by "Type=FriendshipInvite"
    // whatever else it holds. The menu has to be the scene showing.
    Task<> Tells(std::string part)
    {
        const std::function<bool()> isTold
            = [part] { return RunningGame::Showing<OfferMenu>()->Outcome().Text().find(part) != std::string::npos; };
        co_await WaitUntil(isTold, "the menu says " + part);
    }
};

LIST_TYPE(OfferMenu, OffersSteps);

} // namespace
} // namespace Kwex::Valdor
