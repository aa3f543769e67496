/*
 * Defines a usage report with typed parameters, the port that sends it, and a simulated version
 * that records it.
 */
#pragma once
#include "framework/phone/ports/Ports.h"

#include <variant>

namespace Kwex::Tamber {

struct UsageReport {
    struct Parameter {
        std::string Name;
        // Starts as monostate, which stands for no value.
        std::variant<std::monostate, std::string, std::int64_t, double> Value;
    };

    /// "item_equipped item_type=Skin item_id=7"
    std::string ToString() const;

    std::string Name;
    // A list, not a map, so parameters keep their order.
    std::vector<Parameter> Parameters;
};

/// Firebase's analytics.
class IUsageReports {
public:
    using Simulated = class SimulatedUsageReports;

    virtual ~IUsageReports() = default;
    virtual void EnableCollection() = 0;
    virtual void Send(UsageReport report) = 0;
};

class SimulatedUsageReports final : public SimulatedPort, public IUsageReports {
public:
    // Only noted: Send records reports whether or not this was called.
    void EnableCollection() override { Note("collect reports"); }
    void Send(UsageReport report) override;

    std::deque<UsageReport> Sent; // the latest thousand
};

} // namespace Kwex::Tamber
