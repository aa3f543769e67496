#pragma once
#include "framework/phone/ports/Ports.h"

namespace Kwex::Tamber {

/// Hands an address to the browser or the mail program. A desktop that has none gets it on the clipboard.
class IAddressOpener {
public:
    using Simulated = class SimulatedAddressOpener;
    static Ref<IAddressOpener> ForDesktop();

    virtual ~IAddressOpener() = default;

    /// Addresses come from the backend too, so only http, https and mailto are opened. False, with a line in the log, for
    /// any other and where there is no program to ask.
    bool Open(const std::string& address);

    /// Whether the other program takes the game's place, as on a phone, rather than opening beside it.
    virtual bool PausesTheGame() const = 0;

private:
    virtual bool Launch(const std::string& address) = 0;
};

class SimulatedAddressOpener final : public SimulatedPort, public IAddressOpener {
public:
    bool PausesTheGame() const override { return true; }

    std::vector<std::string> Opened;

private:
    bool Launch(const std::string& address) override;
};

} // namespace Kwex::Tamber
