/*
 * Shows and withdraws notifications through asynchronous calls on the user's bus, and collects the
 * clicks on them. Show adds an Entry and sends "Notify"; the reply reaches OnShown, which stores
 * the desktop's number, and OnClicked later turns that number back into the caller's id. Both run
 * from within Process, which Show and TakeClicks call, so replies and clicks wait until one of
 * these is called.
 */
#include "framework/phone/desktop/DesktopTray.h"

#include "engine/base/Text.h"

#include <cerrno>
#include <utility>

namespace Kwex::Tamber {

namespace {

constexpr const char* TrayService = "org.freedesktop.Notifications";
constexpr const char* TrayPath = "/org/freedesktop/Notifications";

/// Desktops read a notification's text as markup.
std::string WithoutMarkup(std::string_view text)
{
    return Orbis::ReplaceAll(Orbis::ReplaceAll(Orbis::ReplaceAll(text, "&", "&amp;"), "<", "&lt;"), ">", "&gt;");
}

} // namespace

DesktopTray::DesktopTray()
{
    if (sd_bus_open_user(&Bus) >= 0)
        sd_bus_match_signal_async(Bus, nullptr, TrayService, TrayPath, TrayService, "ActionInvoked", OnClicked, nullptr, this);
}

DesktopTray::~DesktopTray()
{
    for (const auto& [id, entry] : Entries)
        Withdraw(id);
    sd_bus_close_unref(Bus);
}

// An id may be shown twice: each call adds an entry with a number of its own, and Withdraw takes
// them all. In the argument list an array is a count followed by its elements: 2 for the action's
// key and label, 1 for the hint. A count must change with what follows it.
void DesktopTray::Show(
    int id, const std::string& title, const std::string& text, const std::filesystem::path& icon, Urgency urgency)
{
    if (!Bus)
        return;
    constexpr std::uint32_t ReplacesNone = 0;
    constexpr std::int32_t UsualTime = -1;
    Entry& entry = Entries.emplace(id, Entry{this})->second;
    // One action, "default", which is a click on the notification itself; and one hint.
    sd_bus_call_method_async(Bus, nullptr, TrayService, TrayPath, TrayService, "Notify", OnShown, &entry, "susssasa{sv}i",
        program_invocation_short_name, ReplacesNone, icon.c_str(), title.c_str(), WithoutMarkup(text).c_str(), 2, "default", "",
        1, "urgency", "y", static_cast<int>(urgency), UsualTime);
    Process();
}

void DesktopTray::Withdraw(int id)
{
    // The mark is set even while the number is still 0; OnShown then does the closing. A second
    // withdrawal finds the mark and sends nothing.
    for (auto& [known, entry] : Entries)
        if (known == id && !std::exchange(entry.IsWithdrawn, true) && entry.Number != 0)
            Close(entry.Number);
}

std::vector<int> DesktopTray::TakeClicks()
{
    Process();
    // A withdrawn entry without a number must stay, as the reply under way still points at it.
    std::erase_if(Entries, [](const auto& each) { return each.second.IsWithdrawn && each.second.Number != 0; });
    return std::exchange(Clicks, {});
}

int DesktopTray::OnShown(sd_bus_message* reply, void* entry, sd_bus_error*)
{
    Entry& shown = *static_cast<Entry*>(entry);
    if (!sd_bus_message_is_method_error(reply, nullptr) && sd_bus_message_read(reply, "u", &shown.Number) > 0
        && shown.IsWithdrawn)
        shown.Tray->Close(shown.Number);
    return 0;
}

// The signal may also concern notifications of other programs, whose numbers match no entry and
// are passed over.
int DesktopTray::OnClicked(sd_bus_message* signal, void* tray, sd_bus_error*)
{
    DesktopTray& self = *static_cast<DesktopTray*>(tray);
    std::uint32_t number = 0;
    if (sd_bus_message_read(signal, "u", &number) > 0)
        for (const auto& [id, entry] : self.Entries)
            if (entry.Number == number && !entry.IsWithdrawn)
                self.Clicks.push_back(id);
    return 0;
}

void DesktopTray::Close(std::uint32_t number)
{
    sd_bus_call_method_async(
        Bus, nullptr, TrayService, TrayPath, TrayService, "CloseNotification", nullptr, nullptr, "u", number);
}

void DesktopTray::Process()
{
    // A result above 0 means that something was handled and more may be waiting; 0 or an error
    // ends the loop, so it doesn't block.
    while (Bus && sd_bus_process(Bus, nullptr) > 0) {}
}

} // namespace Kwex::Tamber
