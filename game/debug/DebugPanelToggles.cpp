/*
 * Links four toggles to debug state: two pass their value to the persistent managers for screens
 * and pawns, and two act on bots. With the managers, data runs both ways. A toggle's change goes
 * out to the manager, and after RegisterListeners the manager's updates come back and set the
 * toggle.
 */
#include "game/debug/DebugPanelToggles.h"

#include "engine/assets/Scenes.h"
#include "engine/widgets/Toggle.h"
#include "framework/application/Lookups.h"
#include "game/match/bots/BaseBotManager.h"
#include "game/match/bots/BotInfoCanvas.h"
#include "game/pawns/bots/RunnerBotController.h"
#include "game/widgets/debug/DebugSwitches.h"

namespace Kwex::Valdor {

void DebugPanelToggles::Describe(TypeBuilder<DebugPanelToggles>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugPanelToggles");
    type.Base<Component>();
    type.Required("ScreenDebugsToggle", &DebugPanelToggles::ScreenDebugsToggle);
    type.Required("PawnDebugsToggle", &DebugPanelToggles::PawnDebugsToggle);
    type.Required("EnableBotPathToggle", &DebugPanelToggles::EnableBotPathToggle);
    type.Required("EnableBotInfoToggle", &DebugPanelToggles::EnableBotInfoToggle);
    type.Required("BotInfoTemplate", &DebugPanelToggles::BotInfoTemplate);
    type.Method("RegisterListeners", &DebugPanelToggles::RegisterListeners);
    type.Method("RemoveListeners", &DebugPanelToggles::RemoveListeners);
}
LIST_TYPE(DebugPanelToggles);

void DebugPanelToggles::OnStarted()
{
    // The first three handlers are static and use nothing of this panel. EnableBotInfo needs the
    // instance, for its template.
    ScreenDebugsToggle->ValueChanged.Subscribe(*this, &ToggleScreenDebugs);
    PawnDebugsToggle->ValueChanged.Subscribe(*this, &PawnDebugs);
    EnableBotPathToggle->ValueChanged.Subscribe(*this, &EnableBotPath);
    EnableBotInfoToggle->ValueChanged.Subscribe(*this, &DebugPanelToggles::EnableBotInfo);
}

void DebugPanelToggles::RegisterListeners()
{
    GetPersistentObject<DebugScreenManager>()->RegisterListener(*this);
    GetPersistentObject<DebugPawnStateManager>()->RegisterListener(*this);
}

void DebugPanelToggles::RemoveListeners()
{
    GetPersistentObject<DebugScreenManager>()->RemoveListener(*this);
    GetPersistentObject<DebugPawnStateManager>()->RemoveListener(*this);
}

void DebugPanelToggles::ToggleScreenDebugs(bool isEnabled)
{
    GetPersistentObject<DebugScreenManager>()->SetScreenDebugEnabled(isEnabled);
}

void DebugPanelToggles::PawnDebugs(bool isEnabled)
{
    GetPersistentObject<DebugPawnStateManager>()->SetPawnDebugEnabled(isEnabled);
}

void DebugPanelToggles::EnableBotPath(bool enable)
{
    // The shared flag is set whether or not a bot manager exists; bots already alive are then told
    // one by one.
    RunnerBotController::DrawPath = enable;
    if (BaseBotManager::Instance)
        for (const ObjectRef<RunnerBotController>& bot : BaseBotManager::Instance->LiveBots())
            bot->EnablePath(enable);
}

void DebugPanelToggles::EnableBotInfo(bool enable)
{
    constexpr Vector3 Overhead{0, 3, 0};
    // Searches the scene and not the manager's list, so this works without a BaseBotManager too.
    for (const ObjectRef<RunnerBotController>& bot : Scenes::Current().FindAll<RunnerBotController>()) {
        if (enable) {
            SceneObject& label = Instantiate(BotInfoTemplate, &bot->Owner());
            // The label is a child of the bot, so the offset counts from the bot: over an
            // unturned, unscaled bot at (5, 0, 2) it hangs at (5, 3, 2) and moves along.
            label.SetLocalPosition(Overhead);
            label.Find<BotInfoCanvas>()->SetBotController(*bot);
        } else if (const ObjectRef<BotInfoCanvas> label = bot->Owner().FindBelow<BotInfoCanvas>()) {
            // Destroys the label's whole object, not just its canvas component. A bot without a
            // label is passed over.
            label->Owner().Destroy();
        }
    }
}

// Brings the toggle in line when the switch was changed from somewhere else.
void DebugPanelToggles::OnScreenDebugUpdated(bool isEnabled)
{
    ScreenDebugsToggle->SetIsOn(isEnabled);
}

void DebugPanelToggles::OnPawnDebugUpdated(bool isEnabled)
{
    PawnDebugsToggle->SetIsOn(isEnabled);
}

} // namespace Kwex::Valdor
