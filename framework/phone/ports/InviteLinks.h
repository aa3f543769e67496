#pragma once
#include "engine/tasks/Task.h"
#include "framework/phone/ports/Ports.h"

namespace Kwex::Tamber {

/// In the order in which they stand in the link.
using LinkParameters = std::vector<std::pair<std::string, std::string>>;

struct InviteLinkResult {
    std::string Link; // empty after a failure
    std::string Error;
};

/// Makes links that lead to the game, through the store where need be, and hand it their parameters.
class IInviteLinks {
public:
    using Simulated = class SimulatedInviteLinks;

    virtual ~IInviteLinks() = default;
    virtual Task<InviteLinkResult> Generate(std::string templateId, LinkParameters parameters) = 0;
};

/// Answers "https://links.example/TEMPLATE?NAME=VALUE&...", never inside the call.
class SimulatedInviteLinks final : public SimulatedPort, public IInviteLinks {
public:
    Task<InviteLinkResult> Generate(std::string templateId, LinkParameters parameters) override;

    /// While it is set, each request fails with it.
    std::string Error;
};

} // namespace Kwex::Tamber
