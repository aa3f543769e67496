/*
 * Writes one line of diagnostics into a label on every late update while UpdateInfo is set. The
 * values are read anew each time from the hub, the quality settings and the build services, and
 * pairs handed in through SetExtraInfo are appended at the end.
 */
#include "game/screens/debug/DebugGameInfoManager.h"

#include "engine/objects/SceneObject.h"
#include "engine/text/Label.h"
#include "framework/application/Lookups.h"
#include "game/quality/GlobalQualitySettings.h"
#include "game/services/ApplicationService.h"
#include "game/services/config/BuildInfoService.h"
#include "game/services/hub/ISignalRService.h"

#include <fmt/format.h>

#include <array>

namespace Kwex::Valdor {

void DebugGameInfoManager::Describe(TypeBuilder<DebugGameInfoManager>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugGameInfoManager");
    type.Base<Component>();
    type.Required("Text", &DebugGameInfoManager::Text);
    type.Required("GlobalQualitySettings", &DebugGameInfoManager::GlobalQualitySettings);
}
LIST_TYPE(DebugGameInfoManager);

void DebugGameInfoManager::Enable(bool enable)
{
    UpdateInfo = enable;
    Owner().SetActive(enable);
    Text->Owner().SetActive(enable);
}

void DebugGameInfoManager::OnLateUpdate()
{
    // The connection state is cast to an index into this array, so the order has to follow the
    // numeric values of that enum. A fifth state without a text here would make at() throw.
    constexpr std::array HubStates{"Disconnected", "Connected", "Connecting", "Reconnecting"};
    if (!UpdateInfo)
        return;
    std::string line = fmt::format("SignalR: {}; Fps: {:02.0f}; Render scale: {}; Quality: {}; Version: {}; Commit: {};",
        HubStates.at(static_cast<std::size_t>(GetService<ISignalRService>()->ConnectionState())),
        GlobalQualitySettings->CurrentFps, GlobalQualitySettings->GetRenderScale(),
        NameOf(GlobalQualitySettings->GetShownQuality()), GetService<IApplicationService>()->GetVersionAndBuildNumber(),
        GetService<IBuildInfoService>()->CommitHash());
    // The exchange leaves ExtraInfo empty, so pairs must be set again for every line that should
    // show them. While updating is off they stay stored. A pair of "Ping" and "40" adds " Ping:
    // 40;".
    for (const auto& [key, value] : std::exchange(ExtraInfo, {}))
        line += fmt::format(" {}: {};", key, value);
    Text->SetText(line);
}

} // namespace Kwex::Valdor
