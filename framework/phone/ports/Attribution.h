#pragma once
#include "engine/tasks/Task.h"
#include "framework/phone/ports/Inbox.h"
#include "framework/phone/ports/Ports.h"

namespace Kwex::Tamber {

/// In the order in which they stand in the link.
using LinkParameters = std::vector<std::pair<std::string, std::string>>;

struct InviteLinkResult {
    std::string Link; // empty after a failure
    std::string Error;
};

struct AttributionSetup {
    std::string DevKey;
    std::string AppId;
    std::string CustomerUserId;
    bool LogsInDetail = false;
    bool CollectsTcfData = false;
};

/// What led the player to the game: to its install, or to opening it now.
struct AttributionNews {
    enum class Kind { Conversion, ConversionFailure, AppOpen, AppOpenFailure };

    Kind Type = Kind::AppOpen;
    std::string Text; // a JSON object, or the failure in words
};

struct AdRevenue {
    std::string Network;
    double Revenue = 0;
    std::string Currency;
    LinkParameters Parameters;
};

/// Learns where players come from, and makes links that lead to the game and hand it their parameters.
class IAttribution {
public:
    using Simulated = class SimulatedAttribution;

    virtual ~IAttribution() = default;

    /// News waits until there is a receiver.
    [[nodiscard]] virtual Subscription Start(const AttributionSetup& setup, std::function<void(const AttributionNews&)> receiver)
        = 0;

    /// Only the first call of a run does anything.
    virtual void StartAdRevenue() = 0;

    virtual void SendEvent(const std::string& name, const LinkParameters& parameters) = 0;
    virtual void LogAdRevenue(const AdRevenue& revenue) = 0;
    virtual void UpdateServerUninstallToken(const std::string& token) = 0;
    virtual Task<InviteLinkResult> GenerateLink(std::string templateId, LinkParameters parameters) = 0;
};

/// Its links read "https://links.example/TEMPLATE?NAME=VALUE&...".
class SimulatedAttribution final : public SimulatedPort, public IAttribution {
public:
    Subscription Start(const AttributionSetup& setup, std::function<void(const AttributionNews&)> receiver) override;
    void StartAdRevenue() override;
    void SendEvent(const std::string& name, const LinkParameters& parameters) override;
    void LogAdRevenue(const AdRevenue& revenue) override;
    void UpdateServerUninstallToken(const std::string&) override { Note("attribution measures uninstalls"); }
    Task<InviteLinkResult> GenerateLink(std::string templateId, LinkParameters parameters) override;

    /// As when the player taps it: its query becomes news. Throws FormatError for any other address.
    void Open(const std::string& link);

    const Ref<Inbox<AttributionNews>> News = MakeRef<Inbox<AttributionNews>>();

    /// The link that was opened last, which the system tells a program also without the service.
    std::string OpenedLink;

    /// While it is set, each request for a link fails with it.
    std::string Error;

private:
    bool CountsAdRevenue = false;
};

} // namespace Kwex::Tamber
