#pragma once
#include "engine/assets/Templates.h"
#include "game/Valdor.h"
#include "game/widgets/debug/DebugListeners.h"

namespace Orbis {
class Toggle;
}

namespace Kwex::Valdor {

/// The panel with the two debug switches, and two aids for watching bots.
class DebugPanelToggles final : public Component, public IScreenDebugListener, public IPawnDebugListener {
public:
    static void Describe(TypeBuilder<DebugPanelToggles>& type);

    /// From then on its toggles follow the switches. It doesn't call these by itself.
    void RegisterListeners();
    void RemoveListeners();

    static void ToggleScreenDebugs(bool isEnabled);
    static void PawnDebugs(bool isEnabled);
    static void EnableBotPath(bool enable);

    /// Each call adds a label to every bot, or takes one away.
    void EnableBotInfo(bool enable);

    void OnScreenDebugUpdated(bool isEnabled) override;
    void OnPawnDebugUpdated(bool isEnabled) override;

private:
    void OnStarted() override;

    ObjectRef<Toggle> ScreenDebugsToggle;
    ObjectRef<Toggle> PawnDebugsToggle;
    ObjectRef<Toggle> EnableBotPathToggle;
    ObjectRef<Toggle> EnableBotInfoToggle;
    Template BotInfoTemplate;
};

} // namespace Kwex::Valdor
