#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/rewards/CardsReward.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class TextController;

enum class ReportType { Final, Increase, Decrease };
void Describe(TypeBuilder<ReportType>& type);

/// One line of the container reveal's report.
class DebugProductReceivedReportController final : public Component {
public:
    static void Describe(TypeBuilder<DebugProductReceivedReportController>& type);

    /// Throws for an origin that is no container, and for a resource that is neither money nor cards.
    void Init(ReportType reportType, ProductType originType, ProductType resourceType, int resourceValue, AbilityName cardName,
        std::string reportDetail);

private:
    ObjectRef<DsLayoutChanger> ReportLayout;
    ObjectRef<DsLayoutChanger> OriginLayout;
    ObjectRef<DsLayoutChanger> ResourceLayout;
    ObjectRef<TextController> ResourceText;
    ObjectRef<TextController> LocalReport;
};

} // namespace Kwex::Valdor
