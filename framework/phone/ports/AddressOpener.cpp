#include "framework/phone/ports/AddressOpener.h"

#include "engine/base/Text.h"
#include "framework/logging/Log.h"

#include <sys/wait.h>

#include <spawn.h>
#include <thread>
#include <unistd.h>

namespace Kwex::Tamber {

namespace {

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
            Log::I("The address was not opened: this desktop has no xdg-open.");
            return false;
        }
        std::thread([child] { waitpid(child, nullptr, 0); }).detach(); // it may last as long as the browser does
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
