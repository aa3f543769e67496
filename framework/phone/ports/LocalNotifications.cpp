/*
 * Keeps a schedule of notifications, sorted by time and stored in a JSON file, and delivers each
 * when it falls due. Watcher calls Watch once a frame, which hands due entries to Fire and clicks
 * from the desktop's tray to Tap. Unless permission or the channel forbids it, Fire shows an entry
 * in the tray while the game is paused and raises Received otherwise. Tap raises Received too,
 * once it has brought the game back. Registering, sending, cancelling and firing all lead to
 * SaveSoon, which gathers their changes into one write.
 */
#include "framework/phone/ports/LocalNotifications.h"

#include "engine/base/Files.h"
#include "engine/base/Lists.h"
#include "engine/base/Records.h"
#include "engine/platform/Window.h"
#include "engine/tasks/Tasks.h"
#include "framework/logging/Log.h"
#include "framework/phone/desktop/DesktopTray.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

// Takes the first entry with this id. It is moved out before the erase destroys it, and an empty
// result tells the caller that the id is unknown.
std::optional<PlatformNotification> TakeNotification(std::vector<PlatformNotification>& list, int id)
{
    const auto found = std::ranges::find(list, id, &PlatformNotification::Id);
    if (found == list.end())
        return std::nullopt;
    PlatformNotification taken = std::move(*found);
    list.erase(found);
    return taken;
}

} // namespace

void Describe(TypeBuilder<NotificationImportance>& type)
{
    type.Name("Kwex.Tamber.Plugins.Notification.Domain.NotificationImportance");
    type.Value<NotificationImportance::Default>();
    type.Value<NotificationImportance::High>();
    type.Value<NotificationImportance::Low>();
    type.Value<NotificationImportance::None>();
}

void Describe(TypeBuilder<NotificationLockScreenVisibility>& type)
{
    type.Name("Kwex.Tamber.Plugins.Notification.Domain.NotificationLockScreenVisibility");
    type.Value<NotificationLockScreenVisibility::Private>();
    type.Value<NotificationLockScreenVisibility::Public>();
    type.Value<NotificationLockScreenVisibility::Secret>();
}

void PlatformChannel::Describe(TypeBuilder<PlatformChannel>& type)
{
    type.Name("Kwex.Tamber.Phone.PlatformChannel");
    type.Member("Id", &PlatformChannel::Id);
    type.Member("Name", &PlatformChannel::Name);
    type.Member("Description", &PlatformChannel::Description);
    type.Member("Importance", &PlatformChannel::Importance);
    type.Member("LockScreenVisibility", &PlatformChannel::LockScreenVisibility);
}

void PlatformNotification::Describe(TypeBuilder<PlatformNotification>& type)
{
    type.Name("Kwex.Tamber.Phone.PlatformNotification");
    type.Member("Id", &PlatformNotification::Id);
    type.Member("Channel", &PlatformNotification::Channel);
    type.Member("Title", &PlatformNotification::Title);
    type.Member("Text", &PlatformNotification::Text);
    type.Member("FireTime", &PlatformNotification::FireTime);
    type.Member("SmallIcon", &PlatformNotification::SmallIcon);
    type.Member("HasBigText", &PlatformNotification::HasBigText);
    type.Member("Data", &PlatformNotification::Data);
}

// Only channels and pending entries are kept between runs. The tray, the permission and the last
// opened notification live in memory alone.
void SimulatedLocalNotifications::Schedule::Describe(TypeBuilder<Schedule>& type)
{
    type.Name("Kwex.Tamber.Phone.NotificationSchedule");
    type.Member("Channels", &Schedule::Channels);
    type.Member("Pending", &Schedule::Pending);
}

/// Gives the port a turn in each frame, also while the game is paused.
struct SimulatedLocalNotifications::Watcher final : System {
    void Run(FramePhase phase) override
    {
        if (phase == FramePhase::Input)
            Simulator::Of<ILocalNotifications>().Watch();
    }
};

SimulatedLocalNotifications::SimulatedLocalNotifications() : File(Engine::Current().Folders.Private / "notifications.json")
{
    Read();
    // Fetched only so that the watcher exists and gets its turn in each frame.
    Engine::Get<Watcher>();
}

SimulatedLocalNotifications::~SimulatedLocalNotifications()
{
    // Writes a change whose queued Save never ran. An exception that left a destructor would end
    // the program, hence the Guard.
    Guard([this] { Save(); });
}

void SimulatedLocalNotifications::Read()
{
    try {
        if (std::filesystem::exists(File))
            Kept = ReadRecord<Schedule>(ReadFile(File));
    } catch (const Error& error) {
        // ReadRecord threw before the assignment, so Kept is still empty and the game can go on
        // with it.
        Log::E(this, FileError(fmt::format("The schedule of notifications is damaged, and begins anew: {}", error.what())));
        SaveSoon();
    }
    // Without this, the first Watch would deliver at once all that fell due between two runs.
    std::erase_if(Kept.Pending, [](const PlatformNotification& each) { return each.FireTime <= Clock::UtcNow(); });
    SortBy(Kept.Pending, &PlatformNotification::FireTime);
}

/// Changes come in bursts, and one write serves them all.
void SimulatedLocalNotifications::SaveSoon()
{
    // Only the call that turns the flag from false to true posts a Save: three calls to Send in
    // one turn set it once and write once.
    if (!std::exchange(IsUnsaved, true))
        Later([this] { Save(); });
}

void SimulatedLocalNotifications::Save()
{
    // The flag falls before the write, so a later change posts a Save of its own.
    if (std::exchange(IsUnsaved, false))
        WriteFileWhole(File, WriteRecord(Kept));
}

Task<> SimulatedLocalNotifications::RequestPermission()
{
    // Only the first request asks. A Denied that was set beforehand stays, and the task still ends
    // no sooner than the next post.
    if (Leave != NotificationPermission::NotRequested)
        co_return co_await NextPost();
    Note("ask to send notifications");
    Leave = NotificationPermission::RequestPending;
    co_await NextPost();
    Leave = NotificationPermission::Allowed;
}

void SimulatedLocalNotifications::RegisterChannel(PlatformChannel channel)
{
    if (PlatformChannel* const known = FindBy(Kept.Channels, &PlatformChannel::Id, channel.Id)) {
        // Must come before the move, which overwrites the known channel. If the player chose None
        // and the game registers the channel again with High, it stays None while its name and
        // description are renewed.
        channel.Importance = known->Importance;
        *known = std::move(channel);
    } else {
        Kept.Channels.push_back(std::move(channel));
    }
    SaveSoon();
}

void SimulatedLocalNotifications::SetImportance(const std::string& channel, NotificationImportance importance)
{
    PlatformChannel* const known = FindBy(Kept.Channels, &PlatformChannel::Id, channel);
    if (!known)
        throw NotFoundError(fmt::format("No channel \"{}\" is registered.", channel));
    known->Importance = importance;
    SaveSoon();
}

void SimulatedLocalNotifications::DeleteChannel(const std::string& id)
{
    std::erase_if(Kept.Channels, [&](const PlatformChannel& channel) { return channel.Id == id; });
    SaveSoon();
}

void SimulatedLocalNotifications::Send(PlatformNotification notification)
{
    Note(fmt::format("schedule notification {} for {}", notification.Id, notification.FireTime.ToString()));
    Kept.Pending.push_back(std::move(notification));
    // Watch looks at the front alone, so the earliest must stand there. An entry whose time has
    // already passed goes out with the next Watch.
    SortBy(Kept.Pending, &PlatformNotification::FireTime);
    SaveSoon();
}

void SimulatedLocalNotifications::Cancel(int id)
{
    // Comes before the early return, as a notification that is shown is no longer pending. An id
    // that is neither is passed over in silence.
    RemoveFromTray(id);
    if (!TakeNotification(Kept.Pending, id))
        return;
    Note(fmt::format("cancel notification {}", id));
    SaveSoon();
}

void SimulatedLocalNotifications::RemoveFromTray(int id)
{
    // The entry is taken first, so that it leaves Tray even where no desktop tray was ever made.
    if (TakeNotification(Tray, id) && Desktop)
        Desktop->Withdraw(id);
}

void SimulatedLocalNotifications::Watch()
{
    // Ends because Fire takes the entry out before it does anything else. With entries due at
    // 10:00, 10:05 and 11:00, a Watch at 10:06 fires the first two.
    while (!Kept.Pending.empty() && Kept.Pending.front().FireTime <= Clock::UtcNow())
        Fire(Kept.Pending.front().Id);
    if (Desktop)
        for (const int id : Desktop->TakeClicks())
            Guard([&] { Tap(id); });
}

// Takes the notification out of the schedule whatever follows, so one that is silenced is gone and
// not put off. Tests may call it ahead of the time, as FireTime isn't checked here.
void SimulatedLocalNotifications::Fire(int id)
{
    const std::optional<PlatformNotification> due = TakeNotification(Kept.Pending, id);
    if (!due)
        throw NotFoundError(fmt::format("No notification {} is pending.", id));
    SaveSoon();
    const PlatformChannel* const channel = FindBy(Kept.Channels, &PlatformChannel::Id, due->Channel);
    // A channel that was deleted or never registered counts as Default, so its notifications still
    // arrive.
    const NotificationImportance importance = channel ? channel->Importance : NotificationImportance::Default;
    if (Leave == NotificationPermission::Denied || importance == NotificationImportance::None)
        return;
    if (Engine::Current().IsPaused())
        return Present(*due, importance);
    Note(fmt::format("receive notification {}", id));
    // Subscribers run in a later turn, outside Watch, and get the captured copy, as the entry has
    // already left the list.
    Later([this, due] { Received(*due); });
}

void SimulatedLocalNotifications::Present(const PlatformNotification& notification, NotificationImportance importance)
{
    Note(fmt::format("show notification {}: {}", notification.Id, notification.Title));
    Tray.push_back(notification);
    if (!UsesDesktop)
        return;
    // Made with the first notification that needs it, so RemoveFromTray and Watch must allow for
    // there being none.
    if (!Desktop)
        Desktop = std::make_unique<DesktopTray>();
    const auto icon = Engine::Current().Folders.Find("phone/" + notification.SmallIcon + ".svg");
    using enum NotificationImportance;
    // None doesn't come this far, as Fire has already returned, so the last case is Default.
    const auto urgency = importance == Low ? DesktopTray::Urgency::Low
        : importance == High               ? DesktopTray::Urgency::Critical
                                           : DesktopTray::Urgency::Normal;
    Desktop->Show(notification.Id, notification.Title, notification.Text, icon.value_or(""), urgency);
}

void SimulatedLocalNotifications::Tap(int id)
{
    std::optional<PlatformNotification> tapped = TakeNotification(Kept.Pending, id);
    // The one in the tray wins where both lists know the id. It is copied here because
    // RemoveFromTray destroys the original.
    if (const PlatformNotification* const shown = FindBy(Tray, &PlatformNotification::Id, id))
        tapped = *shown;
    if (!tapped)
        throw NotFoundError(fmt::format("No notification {} is shown or pending.", id));
    Note(fmt::format("open notification {}", id));
    RemoveFromTray(id);
    SaveSoon();
    // Set at once, so LastOpened already knows it when Received is raised.
    Opened = tapped;
    Later([this, tapped] {
        if (Window* const window = Engine::Find<Window>())
            window->Raise();
        // The game runs again before subscribers hear of the tap, so they can act on it as on one
        // that came during play.
        Engine::Current().SetPaused(false);
        Received(*tapped);
    });
}

} // namespace Kwex::Tamber
