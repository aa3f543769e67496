#pragma once
#include "framework/phone/ports/Ports.h"

namespace Kwex::Tamber {

/// The networks that show adverts.
class IAdMediation {
public:
    using Simulated = class SimulatedAdMediation;

    virtual ~IAdMediation() = default;
    virtual void SetMuted(bool muted) = 0;
};

class SimulatedAdMediation final : public SimulatedPort, public IAdMediation {
public:
    void SetMuted(bool muted) override
    {
        if (std::exchange(IsMuted, muted) != muted)
            Note(muted ? "mute adverts" : "unmute adverts");
    }

    bool IsMuted = false;
};

} // namespace Kwex::Tamber
