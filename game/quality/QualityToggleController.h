#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/quality/GlobalQualitySettings.h"

namespace Orbis {
class Toggle;
}

namespace Kwex::Valdor {

/// Chooses the graphics quality with the three toggles of a group.
class QualityToggleController final : public Component {
public:
    static void Describe(TypeBuilder<QualityToggleController>& type);

private:
    void OnCreated() override;
    void OnEnabled() override;
    Toggle& ToggleOf(GlobalQuality level) const;

    ObjectRef<Toggle> LowToggle;
    ObjectRef<Toggle> MidToggle;
    ObjectRef<Toggle> HighToggle;
    AssetRef<Valdor::GlobalQualitySettings> GlobalQualitySettings;
};

} // namespace Kwex::Valdor
