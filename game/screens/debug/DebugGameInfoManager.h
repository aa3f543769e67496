#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <string>
#include <utility>
#include <vector>

namespace Orbis {
class Label;
} // namespace Orbis

namespace Kwex::Valdor {

class GlobalQualitySettings;

/// One line above all screens: hub, frame rate, quality and build, and what a round adds.
class DebugGameInfoManager final : public Component {
public:
    static void Describe(TypeBuilder<DebugGameInfoManager>& type);

    void StartUpdating() { UpdateInfo = true; }
    void Enable(bool enable);

    /// For the next line only.
    void SetExtraInfo(std::vector<std::pair<std::string, std::string>> extraInfo) { ExtraInfo = std::move(extraInfo); }

    ObjectRef<Label> Text;

private:
    void OnLateUpdate() override;

    AssetRef<Valdor::GlobalQualitySettings> GlobalQualitySettings;
    std::vector<std::pair<std::string, std::string>> ExtraInfo;
    bool UpdateInfo = false;
};

} // namespace Kwex::Valdor
