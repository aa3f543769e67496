#pragma once
#include "framework/phone/ports/Ports.h"

#include <string_view>

namespace Kwex::Tamber {

struct UsageReport {
    struct Parameter {
        std::string Name;
        std::string Value;
    };

    /// "item_equipped item_type=Skin item_id=7"
    std::string ToString() const;

    std::string Name;
    std::vector<Parameter> Parameters;
};

/// Takes analytics events out of the program.
class IUsageReports {
public:
    using Simulated = class SimulatedUsageReports;

    virtual ~IUsageReports() = default;
    virtual void Send(UsageReport report) = 0;
};

/// Keeps the latest thousand.
class SimulatedUsageReports final : public SimulatedPort, public IUsageReports {
public:
    void Send(UsageReport report) override;

    /// What came since the last call, each as its text.
    std::vector<std::string> Take();

private:
    std::vector<UsageReport> Sent;
};

} // namespace Kwex::Tamber
