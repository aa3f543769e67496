/*
 * Follows notifications from their scheduling to the moment a listener hears of them. The manager
 * hands them to a simulated phone, stepped time makes them due, and phone switches play the user
 * who pauses, taps or blocks a channel. Other tests restart the engine to check the stored
 * schedule, or send pushes through the messaging manager. The last two leave the simulation and
 * use a D-Bus session bus, one that answers and one that does not exist.
 */
#include "engine/base/Lists.h"
#include "framework/phone/firebase/FireMessagingManager.h"
#include "framework/phone/notifications/BackendNotificationService.h"
#include "framework/phone/notifications/NotificationManager.h"
#include "framework/phone/ports/LocalNotifications.h"
#include "framework/phone/steering/PhoneSwitches.h"
#include "tests/support/ServiceTest.h"

#include <systemd/sd-bus.h>

#include <csignal>

namespace Kwex::Tamber {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

struct Hearer final : Shared, INotificationReceivedListener {
    void OnNotificationReceived(const ReceivedNotification& received) override
    {
        // The suffix tells a notification that was tapped from one that merely arrived.
        Heard.push_back(received.Data.Response.Identificador + (received.NotificationOpened ? " opened" : ""));
    }

    std::vector<std::string> Heard;
};

class Notifications : public ServiceTest {
protected:
    Notifications()
    {
        Manager->Initialize();
        Manager->Subscribe(Listener);
    }

    // Looked up at each call and not kept in a field, so a test that restarts the engine holds no
    // reference from before.
    static SimulatedLocalNotifications& Phone() { return Simulator::Of<ILocalNotifications>(); }

    // The name is also what Listener hears later. Returns false if the manager refuses the time.
    bool Schedule(const std::string& name, double seconds, const std::string& body = "") const
    {
        return Manager->ScheduleNotification(
            {name, "Title", body, "rewards", {{name}}, Clock::UtcNow() + TimeSpan::FromSeconds(seconds), name});
    }

    const Ref<NotificationManager> Manager = MakeRef<NotificationManager>();
    const Ref<Hearer> Listener = MakeRef<Hearer>();
};

TEST_F(Notifications, InFrontOneIsOnlyReceivedAndBehindItWaitsForATap)
{
    // 1.9 seconds ahead is too soon, 2 are enough. The name "front" is accepted again while its
    // first notification is still pending.
    EXPECT_FALSE(Schedule("soon", 1.9));
    EXPECT_TRUE(Schedule("front", 60));
    EXPECT_TRUE(Schedule("front", 2));
    Schedule("behind", 5);
    // "front" falls due at 2 seconds with the game in front and is heard at once. "behind" falls
    // due at 5, after the pause at 3, so it is shown and stays unheard until the tap.
    StepFor(3);
    RunPhoneSwitch("pause");
    StepFor(3);
    EXPECT_THAT(Listener->Heard, ElementsAre("front"));
    EXPECT_THAT(RunPhoneSwitch("notifications"), HasSubstr("shown Title"));

    RunPhoneSwitch("tap");
    Step();
    EXPECT_THAT(Listener->Heard, ElementsAre("front", "behind opened"));
    // The tap also brings the game back and clears the list.
    EXPECT_FALSE(Engine::Current().IsPaused());
    EXPECT_EQ(RunPhoneSwitch("notifications"), "");
}

TEST_F(Notifications, TheScheduleOutlastsTheRunButNotWhatFellDueMeanwhile)
{
    Schedule("missed", 60);
    Schedule("kept", 7200, std::string(49, 'x'));
    RestartEngine();
    // An hour on, "missed" is long due and must be gone, while "kept" has another hour to wait.
    // Its text of 49 characters is long enough for the big style.
    Clock::Current().SetDate(Clock::UtcNow() + TimeSpan::FromHours(1));
    ASSERT_THAT(Phone().Pending(), SizeIs(1));
    EXPECT_TRUE(Phone().Pending()[0].HasBigText);

    RestartEngine();
    // Cut off in the middle of an object, and written before the phone is first asked after the
    // restart. The schedule then starts empty with one error logged, and nothing is thrown.
    WriteFileWhole(Engine::Current().Folders.Private / "notifications.json", "{\"Pending\":[{");
    EXPECT_THAT(Phone().Pending(), IsEmpty());
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("damaged")));
}

TEST_F(Notifications, OldChannelsGoButNotThatOfPushMessages)
{
    const std::string fallback(NotificationChannel::FcmFallbackChannelId);
    for (const std::string& id : {std::string("a"), std::string("c"), fallback})
        Phone().RegisterChannel({id, "Name"});
    const std::vector<NotificationChannel> wanted{{"a", "A", "first"}, {"b", "B", "second"}};
    Manager->RegisterChannelsAndClearOldChannels(wanted);
    // "c" is not wanted and goes. "a" and the fallback keep their places, and "b" is added at the
    // end.
    EXPECT_THAT(Select(Phone().Channels(), &PlatformChannel::Id), ElementsAre("a", fallback, "b"));
    EXPECT_FALSE(Manager->CheckNotificationEnabled(wanted));
    Await(Manager->RequestAuthorization());
    EXPECT_TRUE(Manager->CheckNotificationEnabled(wanted));

    // One blocked channel among those wanted is enough for a no, and registering it again does not
    // undo the user's choice. "c" was removed, so the switch can't find it.
    RunPhoneSwitch("channel b none");
    Manager->RegisterChannelsAndClearOldChannels(wanted);
    EXPECT_FALSE(Manager->CheckNotificationEnabled(wanted));
    EXPECT_THROW(RunPhoneSwitch("channel c none"), NotFoundError);
}

TEST_F(Notifications, RecurringOnesReplaceThoseBefore)
{
    // The manager of the fixture is registered first, so that the service added next works on the
    // same one.
    Start({{typeid(INotificationManager), Manager}});
    const auto service = Add<IBackendNotificationService, BackendNotificationService>();
    const auto builder = [](NotificationTrigger trigger) {
        return MakeRef<NotificationBuilder>(
            NotificationElement("name", true, "rewards", "{}", trigger, "Title", ""), TimeSpan::FromHours(1), 3);
    };
    // Two rounds of two builders with a count of 3 could leave 12 pending. Only 3 remain, so a new
    // round takes the place of the last.
    for (int turn = 0; turn < 2; turn++)
        service->RescheduleBackendNotifications({builder(NotificationTrigger::Timebomb), builder(NotificationTrigger::Manual)});
    EXPECT_THAT(Phone().Pending(), SizeIs(3));
}

TEST_F(Notifications, APushWaitsForItsListenerAndOneWithoutPayloadIsDropped)
{
    const auto firebase = MakeRef<FirebaseManager>("project");
    const auto messaging = MakeRef<FireMessagingManager>(*firebase);
    // Before Firebase is initialized, asking for the token throws. Once it is, a failure to fetch
    // one gives an empty string instead, as the end of the test shows.
    EXPECT_THROW(Await(messaging->GetToken()), InvalidOperationError);
    RunPhoneSwitch(R"(push {"Response":{"Identificador":"early","Record":{}}} opened)");
    RunPhoneSwitch(R"(push {"Response":{"Identificador":"silent"},"af-uinstall-tracking":"1"})");
    RunPhoneSwitch(R"(push {"Response":"no JSON"})");
    // The pushes arrive before there is a listener. The first is held and delivered later with its
    // opened mark, the other two are dropped, and one error is logged for all three.
    Step();
    messaging->AddMessageReceivedListener(Listener);
    Await(firebase->Initialize());
    Step();
    EXPECT_THAT(Listener->Heard, ElementsAre("early opened"));
    EXPECT_THAT(TakeErrors(), SizeIs(1));

    RunPhoneSwitch("push-token-fails on");
    EXPECT_EQ(Await(messaging->GetToken()), "");
}

/// A bus of its own, and on it a desktop whose user clicks every notification.
class ClickingDesktop {
public:
    ClickingDesktop()
    {
        const std::string address = "unix:path=" + (Folder.Path() / "bus").string();
        // The daemon forks away and prints its process ID, so pclose waits only for the parent
        // that started it.
        FILE* const daemon = popen(("dbus-daemon --session --fork --print-pid --address=" + address).c_str(), "r");
        EXPECT_EQ(fscanf(daemon, "%d", &Daemon), 1);
        pclose(daemon);
        // Set before the bus is opened, because sd_bus_open_user reads the address from here, as
        // does any later client in this process.
        setenv("DBUS_SESSION_BUS_ADDRESS", address.c_str(), 1);
        sd_bus_open_user(&Bus);
        // The object is there before the name is taken, so whoever finds the service also gets an
        // answer.
        sd_bus_add_object(Bus, nullptr, Path, Answer, this);
        EXPECT_GE(sd_bus_request_name(Bus, Service, 0), 0);
    }

    ~ClickingDesktop()
    {
        sd_bus_close_unref(Bus);
        // Stays 0 if no ID could be read, and kill with 0 would signal the whole process group of
        // the tests.
        if (Daemon > 0)
            kill(Daemon, SIGTERM);
    }

    // Handles what has arrived and returns when nothing is left or an error comes. Nothing answers
    // between calls, so a waiting test has to call it again and again.
    void Work() const
    {
        while (sd_bus_process(Bus, nullptr) > 0) {}
    }

    std::vector<std::string> Calls;

private:
    static constexpr const char* Service = "org.freedesktop.Notifications";
    static constexpr const char* Path = "/org/freedesktop/Notifications";

    static int Answer(sd_bus_message* call, void* desktop, sd_bus_error*)
    {
        auto& self = *static_cast<ClickingDesktop*>(desktop);
        // Any other method is noted by name only. Returning 1 tells sd-bus that the call is dealt
        // with.
        if (!sd_bus_message_is_method_call(call, Service, "Notify")) {
            self.Calls.emplace_back(sd_bus_message_get_member(call));
            return 1;
        }
        const char *icon = nullptr, *title = nullptr, *text = nullptr;
        std::uint8_t urgency = 0;
        // Arguments have to be read in the order of the signature. A null pointer skips a value,
        // here the application name and the ID to replace.
        sd_bus_message_read(call, "susss", nullptr, nullptr, &icon, &title, &text);
        sd_bus_message_skip(call, "as");
        // Expects exactly one hint, whose value is a byte, and skips its key.
        sd_bus_message_read(call, "a{sv}", 1, nullptr, "y", &urgency);
        self.Calls.push_back(
            fmt::format("{} {}: {} ({})", std::filesystem::path(icon).filename().string(), title, text, urgency));
        // The reply goes out before the click, since the caller needs the ID 41 from it to know
        // which notification the signal means.
        sd_bus_reply_method_return(call, "u", 41U);
        return sd_bus_emit_signal(self.Bus, Path, Service, "ActionInvoked", "us", 41U, "default");
    }

    TemporaryFolder Folder;
    int Daemon = 0;
    sd_bus* Bus = nullptr;
};

TEST_F(Notifications, TheDesktopShowsOneAndAClickThereOpensIt)
{
    ClickingDesktop desktop;
    Phone().UsesDesktop = true;
    Phone().RegisterChannel({"rewards", "Rewards"});
    // Only works on a registered channel, hence after the line above. The high importance arrives
    // at the desktop as urgency 2.
    RunPhoneSwitch("channel rewards high");
    Schedule("spin", 60, "Tom & Lia");
    RunPhoneSwitch("pause");
    RunPhoneSwitch("fire");
    // The desktop runs on the thread of the test, so the condition itself has to let it work. It
    // waits for both calls and for the listener.
    const auto isWithdrawn = [&] {
        desktop.Work();
        return desktop.Calls.size() == 2 && !Listener->Heard.empty();
    };
    // Messages pass through another process, which simulated time would not wait for.
    StepUntil(isWithdrawn, Pace::Real);
    // The ampersand in the text is escaped because the desktop reads the body as markup.
    EXPECT_THAT(desktop.Calls, ElementsAre("kwex_notification_small.svg Title: Tom &amp; Lia (2)", "CloseNotification"));
    EXPECT_THAT(Listener->Heard, ElementsAre("spin opened"));
}

TEST_F(Notifications, WithoutABusTheyStillWaitInTheTray)
{
    // No socket is there, so connecting fails, and the notification due at 2 seconds must still be
    // listed as shown.
    setenv("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nonexistent", 1);
    Phone().UsesDesktop = true;
    Schedule("spin", 2);
    RunPhoneSwitch("pause");
    StepFor(3);
    EXPECT_THAT(Phone().Shown(), SizeIs(1));
}

} // namespace
} // namespace Kwex::Tamber
