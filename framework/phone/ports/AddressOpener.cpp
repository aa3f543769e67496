/*
 * Opens web and mail addresses through the desktop's xdg-open, with the clipboard to fall back on.
 * Open filters by scheme and hands the rest to Launch. On a desktop that starts the program, and
 * Watch polls it without blocking, as a failure shows only when the program ends. A failed start
 * and an early failure both end in CopyInstead.
 */
#include "framework/phone/ports/AddressOpener.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Text.h"
#include "engine/platform/Clipboard.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Tasks.h"
#include "framework/logging/Log.h"
#include "framework/phone/ports/IHostedApplication.h"

#include <sys/wait.h>

#include <spawn.h>
#include <unistd.h>

namespace Kwex::Tamber {

namespace {

void CopyInstead(const std::string& address)
{
    Log::I("Nothing on this desktop opens the address, so it was copied.");
    constexpr std::string_view mail = "mailto:";
    const bool isMail = ToLowerAscii(address).starts_with(mail);
    // Only the mailbox is copied: "mailto:NAME?subject=Hi" has its question mark at 11, and 11 - 7
    // leaves the four letters of NAME. Without one, npos makes the count huge and substr stops at
    // the end.
    Engine::Get<Clipboard>().SetText(isMail ? address.substr(mail.size(), address.find('?') - mail.size()) : address);
    if (const auto application = Scenes::Current().Find<IHostedApplication>())
        application->OnAddressCopied();
}

/// The program fails soon where there is no browser or mail program. Otherwise it may last as long as they do, and then its
/// outcome is theirs.
Task<> Watch(pid_t program, std::string address)
{
    const TimeSpan start = Clock::Current().RealTime();
    int outcome = 0;
    // Zero means that the program still runs. An error gives -1 and leaves outcome at 0, so
    // nothing is copied then.
    while (waitpid(program, &outcome, WNOHANG) == 0)
        co_await Delay(TimeSpan::FromSeconds(0.2));
    if (outcome != 0 && Clock::Current().RealTime() - start < TimeSpan::FromSeconds(10))
        CopyInstead(address);
}

class DesktopAddressOpener final : public Shared, public IAddressOpener {
    bool PausesTheGame() const override { return false; }

    /// The address is one argument of a program that is started without a shell.
    bool Launch(const std::string& address) override
    {
        std::string program = "xdg-open";
        std::string argument = address;
        char* const arguments[] = {program.data(), argument.data(), nullptr};
        pid_t child = 0;
        if (posix_spawnp(&child, program.c_str(), nullptr, nullptr, arguments, environ) != 0) {
            CopyInstead(address);
            return false;
        }
        Watch(child, address).Forget();
        return true;
    }
};

} // namespace

Ref<IAddressOpener> IAddressOpener::ForDesktop()
{
    return MakeRef<DesktopAddressOpener>();
}

bool IAddressOpener::Open(const std::string& address)
{
    const std::string lowered = ToLowerAscii(address);
    // Compared in lower case, as schemes ignore case, but launched as given, since a path may not.
    if (lowered.starts_with("https://") || lowered.starts_with("http://") || lowered.starts_with("mailto:"))
        return Launch(address);
    Log::I("The address was not opened: only http, https and mailto are.");
    return false;
}

bool SimulatedAddressOpener::Launch(const std::string& address)
{
    Note("open " + address);
    Opened.push_back(address);
    return true;
}

} // namespace Kwex::Tamber
