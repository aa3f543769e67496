#pragma once
#include "game/services/GameService.h"
#include "game/services/settings/ISettingsService.h"

namespace Kwex::Valdor {

class SettingsService final : public GameService, public ISettingsService {
public:
    using GameService::GameService;

    Ref<Valdor::Settings> Settings() const override { return Chosen; }
    void LoadOrCreateSettings() override;
    void ApplyStoredVolumes() override;
    void SetMusicVolume(float volume) override;
    void SetSoundFxVolume(float volume) override;
    void SetLeftHandedLayout(bool isLeftHanded) override;
    void SaveSettings() override;

private:
    void OnVolumeChanged();

    Ref<Valdor::Settings> Chosen;
};

} // namespace Kwex::Valdor
