#pragma once
#include <systemd/sd-bus.h>

#include <cstdint>
#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace Kwex::Tamber {

/// The desktop's own notifications, over the session's bus. It never waits, and without a bus it does nothing. What it has shown
/// is withdrawn when it goes.
class DesktopTray final {
public:
    enum class Urgency : std::uint8_t { Low, Normal, Critical }; // the desktop's numbers

    DesktopTray();
    DesktopTray(const DesktopTray&) = delete;
    ~DesktopTray();

    /// The id is the caller's own.
    void Show(int id, const std::string& title, const std::string& text, const std::filesystem::path& icon, Urgency urgency);
    void Withdraw(int id);

    /// Those that the player has clicked since the last call. Call it regularly: it also moves the conversation on.
    std::vector<int> TakeClicks();

private:
    struct Entry {
        DesktopTray* Tray = nullptr;
        std::uint32_t Number = 0; // the desktop's, once it has answered
        bool IsWithdrawn = false;
    };

    static int OnShown(sd_bus_message* reply, void* entry, sd_bus_error*);
    static int OnClicked(sd_bus_message* signal, void* tray, sd_bus_error*);
    void Close(std::uint32_t number);
    void Process();

    sd_bus* Bus = nullptr;
    std::multimap<int, Entry> Entries; // they stay in place, as replies under way point at them
    std::vector<int> Clicks;
};

} // namespace Kwex::Tamber
