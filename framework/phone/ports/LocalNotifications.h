#pragma once
#include "engine/base/DateTime.h"
#include "engine/objects/Event.h"
#include "engine/tasks/Task.h"
#include "framework/phone/ports/Ports.h"

#include <filesystem>
#include <optional>

namespace Kwex::Tamber {

class DesktopTray;

enum class NotificationPermission { NotRequested, RequestPending, Allowed, Denied };

/// How much a channel may interrupt. None is what a player chooses to silence it.
enum class NotificationImportance { Default, High, Low, None };
void Describe(TypeBuilder<NotificationImportance>& type);

/// Whether others can read it while the device is locked.
enum class NotificationLockScreenVisibility { Private, Public, Secret };
void Describe(TypeBuilder<NotificationLockScreenVisibility>& type);

/// With badge, lights and vibration.
struct PlatformChannel {
    static void Describe(TypeBuilder<PlatformChannel>& type);

    std::string Id;
    std::string Name;
    std::string Description;
    NotificationImportance Importance = NotificationImportance::Default;
    NotificationLockScreenVisibility LockScreenVisibility = NotificationLockScreenVisibility::Public;
};

/// A tap takes it out of the tray.
struct PlatformNotification {
    static void Describe(TypeBuilder<PlatformNotification>& type);

    int Id = 0;
    std::string Channel;
    std::string Title;
    std::string Text;
    DateTime FireTime;
    std::string SmallIcon;
    bool HasBigText = false;
    std::string Data;
};

/// Reminders that the phone shows when their time has come.
class ILocalNotifications {
public:
    using Simulated = class SimulatedLocalNotifications;

    virtual ~ILocalNotifications() = default;

    virtual NotificationPermission Permission() const = 0;

    /// Ends when the player has answered, or needn't.
    virtual Task<> RequestPermission() = 0;
    virtual void OpenSettings() = 0;

    virtual std::vector<PlatformChannel> Channels() const = 0;

    /// One that is known keeps the importance that the player has given it.
    virtual void RegisterChannel(PlatformChannel channel) = 0;
    virtual void DeleteChannel(const std::string& id) = 0;

    virtual void Send(PlatformNotification notification) = 0;

    /// Whether it is pending or shown.
    virtual void Cancel(int id) = 0;
    virtual void RemoveFromTray(int id) = 0;

    /// The last one through which the player opened the game.
    virtual std::optional<PlatformNotification> LastOpened() const = 0;

    /// One fell due, or was tapped, while the game is in front.
    Event<const PlatformNotification&> Received;
};

/// The schedule lies in the player's folder and goes by the date. Nothing stays behind when the program ends: what falls due
/// until the next start is dropped.
class SimulatedLocalNotifications final : public SimulatedPort, public ILocalNotifications {
public:
    SimulatedLocalNotifications();
    ~SimulatedLocalNotifications() override;

    NotificationPermission Permission() const override { return Leave; }
    Task<> RequestPermission() override;
    void OpenSettings() override { Note("open the notification settings"); }
    std::vector<PlatformChannel> Channels() const override { return Kept.Channels; }
    void RegisterChannel(PlatformChannel channel) override;
    void DeleteChannel(const std::string& id) override;
    void Send(PlatformNotification notification) override;
    void Cancel(int id) override;
    void RemoveFromTray(int id) override;
    std::optional<PlatformNotification> LastOpened() const override { return Opened; }

    /// The earliest first.
    const std::vector<PlatformNotification>& Pending() const { return Kept.Pending; }

    /// What fell due while the game was paused.
    const std::vector<PlatformNotification>& Shown() const { return Tray; }

    // These throw NotFoundError for an id that they don't know. A pending notification may be tapped too.
    void Fire(int id);
    void Tap(int id);
    void SetImportance(const std::string& channel, NotificationImportance importance);

    NotificationPermission Leave = NotificationPermission::NotRequested;
    bool UsesDesktop = Simulator::HasPlayer();

private:
    struct Watcher;

    struct Schedule {
        static void Describe(TypeBuilder<Schedule>& type);

        std::vector<PlatformChannel> Channels;
        std::vector<PlatformNotification> Pending;
    };

    void Read();
    void SaveSoon();
    void Save();
    void Watch();
    void Present(const PlatformNotification& notification, NotificationImportance importance);

    const std::filesystem::path File;
    Schedule Kept;
    std::vector<PlatformNotification> Tray;
    std::optional<PlatformNotification> Opened;
    std::unique_ptr<DesktopTray> Desktop;
    bool IsUnsaved = false;
};

} // namespace Kwex::Tamber
