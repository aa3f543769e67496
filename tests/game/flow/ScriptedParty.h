#pragma once
#include "engine/navigation/Navigation.h"
#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneData.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/onboarding/Onboardings.h"
#include "game/flow/FlowScreens.h"
#include "game/flow/MatchFlowController.h"
#include "game/flow/MatchStateMachine.h"
#include "game/screens/home/HomeScene.h"
#include "game/screens/launch/LaunchScene.h"
#include "game/services/match/IMatchHub.h"
#include "game/services/match/IMatchService.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "tests/game/domain/Samples.h"
#include "tests/game/services/BootedGame.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace Kwex::Valdor {

/// At home, with a player past the first match and a silent hub: the test says what the party does.
class ScriptedParty : public GameServicesTest {
protected:
    struct Party {
        std::string State = "Forming";
        int Round = 0;
        std::string Mode = "classic";
        int Members = 1;
        bool IsLeader = true;
        bool IsReady = false;
        int Match = 1;
    };

    void SetUp() override
    {
        LaunchScene::LastStep = [this] {
            Service<IOnboardingService>()->CompleteOnboarding<FirstMatchOnboarding>();
            Backend.Control("hub-mute on");
            BeforeLaunchEnds();
            return CompletedTask();
        };
        LaunchAndBoot();
    }

    ~ScriptedParty() override { LaunchScene::LastStep = nullptr; }

    virtual void BeforeLaunchEnds() {}

    /// As from the hub. A round's address leads nowhere.
    static void Push(const Party& party)
    {
        std::vector<Wire::PartySlot> slots;
        for (int seat = 0; seat < party.Members; seat++)
            slots.push_back({seat == 0 ? Player()->Id : GuidEndingIn(seat), seat == (party.IsLeader ? 0 : 1),
                seat == 0 && party.IsReady, true, Wire::PartyPlayerCustom{}, Wire::PartyPlayerPower{},
                Wire::PartyPlayerProfile{"Lia", "pictures/avatar-lia.png"}, Wire::PartyPlayerLevelModel{1}});
        Wire::PartyUpdate update{GuidEndingIn(1), party.Mode, "ABC234", party.State, slots, std::nullopt};
        if (party.Round > 0)
            update.ConnectionInfo = {party.Round, "CampingRun", "127.0.0.1", 9, GuidEndingIn(party.Match),
                GuidEndingIn(10 * party.Match + party.Round)};
        Service<IMatchService>().As<IMatchHub>()->OnPartyUpdate(update);
    }

    static MatchFlowController& Flow() { return *GetPersistentObject<MatchFlowController>(); }

    /// "Home Matchmaking", with a "+" while an overlay is open.
    static std::string Screens()
    {
        std::vector<std::string> names;
        for (const SceneDataList& stack : Navigation().SceneDataStacks())
            for (const Ref<ISceneData>& screen : stack)
                names.push_back(screen->SceneName());
        return fmt::format("{}{}", fmt::join(names, " "), Navigation().HasOverlay() ? " +" : "");
    }

    /// Until the screens have caught up with the flow, and the events that waited for them are delivered.
    static void Settle()
    {
        for (int quietFrames = 0, frames = 0; quietFrames < 12 && frames < 3000; frames++) {
            quietFrames = Navigation().IsTransitioning() || !Flow().StateMachine()->Screens().IsIdle() ? 0 : quietFrames + 1;
            StepFor(0.02);
        }
    }

    static void ExpectHomeAlone()
    {
        Settle();
        EXPECT_EQ(Flow().StateMachine()->Stack().size(), 1);
        EXPECT_EQ(Screens(), "Home");
    }
};

} // namespace Kwex::Valdor
