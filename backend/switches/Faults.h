#pragma once

#include "backend/api/ResponseEncoder.h"
#include "backend/switches/Command.h"

#include <optional>
#include <vector>

namespace Kwex::Backend {

/// What goes wrong with an answer, at each of the places where something can.
struct Fault {
    using Spoil = std::function<void(Response&)>;

    std::optional<Response> Instead; ///< The call isn't carried out. With all others it is, and only its answer suffers.
    Spoil BeforeEncoding;
    std::optional<Backend::Encoding> Encoding;
    Spoil AfterEncoding;
};

/// The fault switches. The oldest one that matches strikes; one for the encoding may strike along with it.
class Faults {
public:
    /// From "CALL KIND [VALUE] [times N | each N]".
    void Add(Command& command);
    void Clear() { Switches.clear(); }

    /// Uses up one strike. `path` is in lower case.
    Fault Take(const std::string& path);

private:
    struct Switch {
        std::string Pattern;
        Fault Effect;
        int Strikes = -1; ///< Negative for always.
        bool PerCall = false;
        std::map<std::string, int> Struck;
    };

    const Fault* Strike(const std::string& path, bool ofEncoding);

    std::vector<Switch> Switches;
};

} // namespace Kwex::Backend
