/*
 * Collects report lines in a panel that can be scrolled. Lines come from two sides: the static
 * calls, which find the panel in the current scene, and updates of the player, which list the
 * account's totals. Both end in Add, which drops the line while the toggle is off. The origin set
 * last is kept and applied to later reports, so SetOrigin has to come before the AddReport calls
 * that belong to it.
 */
#include "game/screens/debug/DebugProductReceivedReportManager.h"

#include "engine/assets/Scenes.h"
#include "engine/canvas/Rectangle.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Toggle.h"
#include "framework/application/Lookups.h"
#include "framework/settings/DeveloperTools.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/debug/DebugSwitches.h"

namespace Kwex::Valdor {

void DebugProductReceivedReportManager::Describe(TypeBuilder<DebugProductReceivedReportManager>& type)
{
    type.Name("Kwex.Valdor.Controller.Debug.Scenes.ProductReceivedContainer.Report.DebugProductReceivedReportManager");
    type.Base<Component>();
    type.Required("OpenCloseDebug", &DebugProductReceivedReportManager::OpenCloseDebug);
    type.Required("ReportPanel", &DebugProductReceivedReportManager::ReportPanel);
    type.Required("ContentParent", &DebugProductReceivedReportManager::ContentParent);
    type.Required("LineTemplate", &DebugProductReceivedReportManager::LineTemplate);
    type.Required("Scroll", &DebugProductReceivedReportManager::Scroll);
    type.Required("EnableToggle", &DebugProductReceivedReportManager::EnableToggle);
}
LIST_TYPE(DebugProductReceivedReportManager);

// Without the developers' tools the scene isn't searched at all. The callers test the result, so a
// null turns their call into nothing.
ObjectRef<DebugProductReceivedReportManager> DebugProductReceivedReportManager::Showing()
{
    return DeveloperTools::AreOn() ? Scenes::Current().Find<DebugProductReceivedReportManager>() : nullptr;
}

void DebugProductReceivedReportManager::SetOrigin(ProductType origin)
{
    if (const auto panel = Showing())
        panel->Origin = origin;
}

void DebugProductReceivedReportManager::AddReport(
    ReportType type, ProductType resource, int resourceValue, AbilityName cardName, std::string log)
{
    // The origin isn't a parameter here but comes from the panel. After SetOrigin(Chest), each
    // report is marked Chest until another origin is set.
    if (const auto panel = Showing())
        panel->Add(type, panel->Origin, resource, resourceValue, cardName, std::move(log));
}

void DebugProductReceivedReportManager::OnStarted()
{
    OpenCloseDebug->SetClick([this] {
        ReportPanel->SetActive(!ReportPanel->IsActive());
        Scroll->SetPosition(1, 0);
    });
    // The service is kept so that OnDestroyed can unregister from the same object that was
    // registered with here.
    Account = GetService<IAccountService>();
    Account->RegisterListener(Ref(this));
    GetPersistentObject<DebugScreenManager>()->RegisterListener(*this);
}

void DebugProductReceivedReportManager::OnDestroyed()
{
    // Account is null if OnStarted never ran. The exchange clears the field before the listener is
    // removed, so a repeated call finds nothing left to do.
    if (Account)
        std::exchange(Account, nullptr)->RemoveListener(Ref(this));
}

void DebugProductReceivedReportManager::OnScreenDebugUpdated(bool isEnabled)
{
    // This switches the whole object, whereas the button in OnStarted switches only ReportPanel.
    // The account listener stays registered until OnDestroyed.
    Owner().SetActive(isEnabled);
}

void DebugProductReceivedReportManager::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    // Totals are passed with the origin None instead of the stored Origin, because they describe
    // what the player owns and not what a container gave.
    const auto addTotal = [this](ProductType resource, int value, AbilityName cardName = AbilityName::Unknown) {
        Add(ReportType::Final, ProductType::None, resource, value, cardName, "OnPlayerUpdated");
    };
    // Bank and Abilities can each be absent, and then their lines are left out. With a bank and
    // three abilities, one update adds five lines: coins, gems and one for each ability.
    if (playerLocal->Bank) {
        addTotal(ProductType::Coins, playerLocal->Bank->Coins);
        addTotal(ProductType::Gems, playerLocal->Bank->Gems);
    }
    if (playerLocal->Abilities)
        for (const Ref<PlayerAbility>& ability : playerLocal->Abilities->AbilityList)
            addTotal(ProductType::Card, ability->CurrentLevelCards, ability->AbilityName);
}

void DebugProductReceivedReportManager::Add(
    ReportType type, ProductType origin, ProductType resource, int value, AbilityName cardName, std::string detail)
{
    // The toggle is checked when a line arrives, so lines that come while it is off are lost and
    // don't appear once it is turned on.
    if (!EnableToggle->IsOn())
        return;
    SceneObject& line = Instantiate(LineTemplate, &ContentParent->Owner());
    line.Find<DebugProductReceivedReportController>()->Init(type, origin, resource, value, cardName, std::move(detail));
    Scroll->SetPosition(1, 0);
}

} // namespace Kwex::Valdor
