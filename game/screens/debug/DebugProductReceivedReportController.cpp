/*
 * Fills one line of the report by switching three layouts and setting two texts. Names of enum
 * values serve as names of layouts, and the origin and the resource are each checked before their
 * layout changes. DebugProductReceivedReportManager creates the lines and calls Init on each.
 */
#include "game/screens/debug/DebugProductReceivedReportController.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void Describe(TypeBuilder<ReportType>& type)
{
    type.Name("Kwex.Valdor.Controller.Debug.Scenes.ProductReceivedContainer.Report.ReportType");
    type.Value<ReportType::Final>();
    type.Value<ReportType::Increase>();
    type.Value<ReportType::Decrease>();
}

void DebugProductReceivedReportController::Describe(TypeBuilder<DebugProductReceivedReportController>& type)
{
    type.Name("Kwex.Valdor.Controller.Debug.Scenes.ProductReceivedContainer.Report.DebugProductReceivedReportController");
    type.Base<Component>();
    type.Required("ReportLayout", &DebugProductReceivedReportController::ReportLayout);
    type.Required("OriginLayout", &DebugProductReceivedReportController::OriginLayout);
    type.Required("ResourceLayout", &DebugProductReceivedReportController::ResourceLayout);
    type.Required("ResourceText", &DebugProductReceivedReportController::ResourceText);
    type.Required("LocalReport", &DebugProductReceivedReportController::LocalReport);
}
LIST_TYPE(DebugProductReceivedReportController);

void DebugProductReceivedReportController::Init(ReportType reportType, ProductType originType, ProductType resourceType,
    int resourceValue, AbilityName cardName, std::string reportDetail)
{
    using enum ProductType;
    // The layouts are addressed by the enum's names, so a renamed ReportType value needs a layout
    // of the same new name.
    ReportLayout->ChangeTo(NameOf(reportType));
    // None is accepted because totals taken from the player's account have no container as their
    // origin.
    if (originType != None && originType != CloudDrop && originType != Chest)
        throw ArgumentError("Origin Type not Implemented => " + NameOf(originType));
    OriginLayout->ChangeTo(NameOf(originType));
    if (resourceType != Card && resourceType != Coins && resourceType != Gems)
        throw ArgumentError("Resource Type not Implemented => " + NameOf(resourceType));
    // The layout for cards has a plural name that differs from the enum's, while Coins and Gems
    // are used as they are.
    ResourceLayout->ChangeTo(resourceType == Card ? "Cards" : NameOf(resourceType));
    // The card's name matters only for cards. With a value of 12, Coins gives "---> 12", and a
    // card gives its name, a space and the same "---> 12".
    ResourceText->SetText(fmt::format("{}---> {}", resourceType == Card ? NameOf(cardName) + " " : "", resourceValue));
    LocalReport->SetText(std::move(reportDetail));
}

} // namespace Kwex::Valdor
