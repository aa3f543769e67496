#pragma once
#include "engine/assets/Templates.h"
#include "game/screens/debug/DebugProductReceivedReportController.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/debug/DebugListeners.h"

namespace Orbis {
class Rectangle;
class ScrollView;
class Toggle;
} // namespace Orbis

namespace Kwex::Valdor {

class ButtonController;

/// A log on the container reveal, to compare the numbers that it animates with those that the player really has.
class DebugProductReceivedReportManager final : public Component, public IPlayerUpdateListener, public IScreenDebugListener {
public:
    static void Describe(TypeBuilder<DebugProductReceivedReportManager>& type);

    // These do nothing where no panel shows, as without the developers' tools.
    static void SetOrigin(ProductType origin);
    static void AddReport(ReportType type, ProductType resource, int resourceValue, AbilityName cardName, std::string log);

    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;
    void OnScreenDebugUpdated(bool isEnabled) override;

private:
    static ObjectRef<DebugProductReceivedReportManager> Showing();

    void OnStarted() override;
    void OnDestroyed() override;
    void Add(ReportType type, ProductType origin, ProductType resource, int value, AbilityName cardName, std::string detail);

    ObjectRef<ButtonController> OpenCloseDebug;
    ObjectRef<SceneObject> ReportPanel;
    ObjectRef<Rectangle> ContentParent;
    Template LineTemplate;
    ObjectRef<ScrollView> Scroll;
    ObjectRef<Toggle> EnableToggle;

    Ref<IAccountService> Account; // while it listens
    ProductType Origin = ProductType::None;
};

} // namespace Kwex::Valdor
