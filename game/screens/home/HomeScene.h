/*
 * Brings scene life cycle hooks, top bar clicks and party callbacks together in one class, as
 * overrides backed by private helpers that open other screens and switch the buttons. The work
 * done in the header itself is small: a kick turns the home buttons on again, and the clicks for
 * coins and gems both go to the shop. The controllers are held through ObjectRef to types that are
 * merely declared here, so including the scene doesn't pull in their headers.
 */
#pragma once
#include "framework/scenes/SceneData.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/screens/SourceElements.h"
#include "game/screens/home/HomeSceneData.h"
#include "game/services/match/IMatchUpdateListener.h"
#include "game/widgets/BaseValdorScene.h"
#include "game/widgets/topbar/TopBarConfig.h"

namespace Kwex::Tamber {
class KinomatorBase;
class KinomatorHolder;
class KinomatorSequencer;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class BasePartyUpdatableController;
class ButtonController;
class ShareButtonController;
class DailyMedalBarController;
class FriendsNagController;
class HomePrompts;
class MatchModeMessageController;
class NewsNagController;
class OnboardingPointerView;
class ProfileBadgeController;
class RankingEventNagController;

/// The hub of the menus. While it shows it follows the party, and hands one that looks for a match to the match flow.
class HomeScene final : public BaseValdorSceneOf<HomeSceneData>, public IMatchUpdateListener {
public:
    static void Describe(TypeBuilder<HomeScene>& type);

    void OnPartyUpdated(const Ref<PartyUpdate>& partyUpdate) override;
    void OnMatchModeUpdated() override;
    // A player who is kicked gets the home buttons back whatever state they were in, as the call
    // doesn't look at BlockInputAndOverlays first.
    void OnLocalPlayerKicked() override { EnableHomeButtons(true); }
    void OnBackClick() override;

private:
    // The return type needs its namespace because the method has the same name and would hide the
    // type inside the class.
    Valdor::TopBarConfig TopBarConfig() const override;
    Task<> DidLoad() override;
    Task<> ValdorWillAppear() override;
    Task<> DidAppear() override;
    Task<> ValdorWillDisappear() override;
    Task<> DidDisappear() override;
    Task<> OnOverlayEnter() override;
    Task<> ValdorOnOverlayExit() override;
    // Coins and gems open the same shop; the source passed along is what tells the two clicks
    // apart.
    void OnClickAddCoins() override { OpenShop(ShopAnalyticsSourceElement::AddCoins); }
    void OnClickAddGems() override { OpenShop(ShopAnalyticsSourceElement::AddGems); }
    void OnClickLumoRoad() override;

    void InitPartyUpdatableControllers();
    void BindButtons();
    void ShowRankingNag();
    Routine WaitToEnableRankingNag();
    void UpdateNotificationCounters();
    Ref<PartyUpdate> WithoutOldEvent(const Ref<PartyUpdate>& partyUpdate);
    void FollowFormingParty(const PartyUpdate& partyUpdate);
    void SetWaitingForMatch(bool isWaiting);
    void EnableHomeButtons(bool enable);
    void UpdatePipkoHandPointer();
    Routine KeepPointing();
    void OpenShop(ShopAnalyticsSourceElement source) const;
    void OpenParty();
    void OpenScreen(const Ref<ISceneData>& screen) const;
    void OpenOverlay(const Ref<ISceneData>& overlay, bool withVisibleOverlay = true) const;

    // The template has no body here, so a source file that calls it must also see its definition,
    // or the link fails unless it is instantiated explicitly.
    template <class Controller>
    Controller& PartyController() const;

    // Held by base type, so that different controllers fit in one list; RankingEventNagController,
    // for one, derives from this base.
    std::vector<ObjectRef<BasePartyUpdatableController>> PartyUpdatableControllers;
    ObjectRef<ButtonController> ShopButton;
    ObjectRef<ButtonController> CustomizationButton;
    ObjectRef<ButtonController> PartyButton;
    ObjectRef<KinomatorBase> ShopButtonKinomator;
    ObjectRef<ShareButtonController> ShareButton;
    ObjectRef<Tamber::KinomatorSequencer> KinomatorSequencer;
    ObjectRef<KinomatorHolder> MenuKinomatorHolder;
    ObjectRef<OnboardingPointerView> PipkoHandPointer;
    ObjectRef<NewsNagController> NewsButtonController;
    // A member named like its type hides that type in the class, hence the Valdor:: in front of it
    // here and in the similar fields.
    ObjectRef<Valdor::FriendsNagController> FriendsNagController;
    ObjectRef<Valdor::ProfileBadgeController> ProfileBadgeController;
    ObjectRef<Valdor::RankingEventNagController> RankingEventNagController;
    ObjectRef<MatchModeMessageController> MessageController;
    ObjectRef<Valdor::DailyMedalBarController> DailyMedalBarController;

    Ref<HomePrompts> Prompts;
    RoutineHandle Pointing;
    bool BlockInputAndOverlays = false; // the player is ready, and waits for the match
    bool HasLeft = false;
};

} // namespace Kwex::Valdor
