#pragma once
#include "game/screens/shell/ShellOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class MaintenanceScene;

struct MaintenanceSceneData final : IOverlaySceneData<MaintenanceScene> {
    std::string SceneName() const override { return "Maintenance"; }
};

/// The backend is down for maintenance. It never closes: its button starts the game anew.
class MaintenanceScene final : public BaseSceneOf<MaintenanceSceneData, ShellOverlayScene> {
public:
    static void Describe(TypeBuilder<MaintenanceScene>& type);

    bool MayBeDismissed() const override { return false; }

private:
    Task<> Load() override;

    ObjectRef<ButtonController> ResetButton;
};

} // namespace Kwex::Valdor
