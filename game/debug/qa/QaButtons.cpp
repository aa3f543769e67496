/*
 * Gives testers buttons that provoke failures, open the debug screens of the ad and consent
 * services, redeem bonus progress and show an invitation popup. Each class overrides OnClickButton
 * and hands the work to a service or the platform, keeping no state of its own. The classes differ
 * in how their task ends: some wait for the work, others finish as soon as the call has returned,
 * and one throws before there is a task.
 */
#include "engine/platform/Hardware.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/debug/DebugButton.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/domain/rewards/GameContent.h"
#include "game/services/account/IAccountService.h"
#include "game/services/ads/IAdService.h"
#include "game/services/consent/IConsentManagerPlatformService.h"
#include "game/services/rewards/IRewardService.h"
#include "game/widgets/popups/PopupManager.h"

namespace Kwex::Valdor {

namespace {

// A type of its own, so that a deliberate error can be told from a real one by its type as well as
// by its text.
class FakeException final : public Error {
public:
    FakeException() : Error("Fake Exception: debug purpose only") {}
};

class DebugForceCrash final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugForceCrash>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.DebugForceCrash");
        type.Base<DebugButton>();
    }

private:
    Task<> OnClickButton() override
    {
        Log::I(this, "[QA] Exception fatal gerada pelo debug");
        // Lines reach the crash reporter through the main queue, which runs once between two frames.
        co_await NextFrame();
        // A click in frame 10 goes on in frame 11 and then in frame 12, so the queue has had two
        // turns since the log line was written. Crashing at once would take the line down with the
        // process.
        co_await NextFrame();
        ForceCrash();
    }
};
LIST_TYPE(DebugForceCrash);

class DebugForceNonFatal final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugForceNonFatal>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.DebugForceNonFatal");
        type.Base<DebugButton>();
    }

private:
    // There is no co_await or co_return here, so this is an ordinary function. The exception
    // leaves the call itself, before any Task exists, and isn't stored in one.
    Task<> OnClickButton() override { throw FakeException(); }
};
LIST_TYPE(DebugForceNonFatal);

class DebugOpenAdSdkTool final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenAdSdkTool>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.DebugOpenAdSdkTool");
        type.Base<DebugButton>();
    }

private:
    // The co_return makes this a coroutine. The call gives nothing to wait for, so the task is
    // done once it returns.
    Task<> OnClickButton() override { co_return GetService<IAdService>()->ShowDebugScene(); }
};
LIST_TYPE(DebugOpenAdSdkTool);

class DebugOpenConsentTool final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenConsentTool>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.DebugOpenConsentTool");
        type.Base<DebugButton>();
    }

private:
    Task<> OnClickButton() override { co_return GetService<IConsentManagerPlatformService>()->OpenDebugScene(); }
};
LIST_TYPE(DebugOpenConsentTool);

class DebugAddMedalReward final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugAddMedalReward>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.DebugAddMedalReward");
        type.Base<DebugButton>();
    }

private:
    // Awaited, so the button's task lasts until the redeeming is over, and an error in it comes
    // out through this task.
    Task<> OnClickButton() override { co_await GetService<IRewardService>()->RedeemBonusProgress(); }
};
LIST_TYPE(DebugAddMedalReward);

class DebugInvitePartyPopup final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugInvitePartyPopup>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.DebugInvitePartyPopup");
        type.Base<DebugButton>();
    }

private:
    Task<> OnClickButton() override
    {
        // The local player stands in as the inviter, so the popup can be looked at without a
        // second player.
        const Guid inviter = GetService<IAccountService>()->PlayerLocal()->Id;
        co_return GetPersistentObject<PopupManager>()->Show(
            MakeRef<InvitePartyPopup>(inviter, TextKey::friends_invite_party_popup_message, ""));
    }
};
LIST_TYPE(DebugInvitePartyPopup);

} // namespace

} // namespace Kwex::Valdor
