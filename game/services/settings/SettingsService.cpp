#include "game/services/settings/SettingsService.h"

#include "framework/storage/DatabaseManager.h"
#include "game/audio/AudioManager.h"
#include "game/services/ads/IAdService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"

namespace Kwex::Valdor {

void SettingsService::LoadOrCreateSettings()
{
    Chosen = DatabaseManager->Load<Valdor::Settings>();
    if (!Chosen) {
        const AudioManager& audio = *AudioManager::Instance();
        Chosen
            = MakeRef<Valdor::Settings>(audio.GetInitialMusicVolume(), audio.GetInitialSfxVolume(), /*leftHandedLayout=*/false);
    }
    SetMusicVolume(Chosen->MusicVolume);
    SetSoundFxVolume(Chosen->SoundFxVolume);
}

void SettingsService::ApplyStoredVolumes()
{
    try {
        if (const Ref<Valdor::Settings> stored = DatabaseManager->Load<Valdor::Settings>()) {
            AudioManager::Instance()->SetMusicVolume(stored->MusicVolume);
            AudioManager::Instance()->SetSoundFxVolume(stored->SoundFxVolume);
        }
    } catch (const Error&) { // loading them meets the same trouble, where the player can be told
    }
}

void SettingsService::SetMusicVolume(float volume)
{
    GetService<IValdorAnalyticsService>()->VolumeChanged(AudioType::Music, Chosen->MusicVolume, volume);
    Chosen->MusicVolume = volume;
    AudioManager::Instance()->SetMusicVolume(volume);
    OnVolumeChanged();
}

void SettingsService::SetSoundFxVolume(float volume)
{
    GetService<IValdorAnalyticsService>()->VolumeChanged(AudioType::Effect, Chosen->SoundFxVolume, volume);
    Chosen->SoundFxVolume = volume;
    AudioManager::Instance()->SetSoundFxVolume(volume);
    OnVolumeChanged();
}

void SettingsService::OnVolumeChanged()
{
    GetService<IAdService>()->SetAdsMuted(Chosen->MusicVolume <= 0 && Chosen->SoundFxVolume <= 0);
    SaveSettings();
}

void SettingsService::SetLeftHandedLayout(bool isLeftHanded)
{
    Chosen->LeftHandedLayout = isLeftHanded;
    GetService<IValdorAnalyticsService>()->LeftHandedChanged(isLeftHanded);
}

void SettingsService::SaveSettings()
{
    DatabaseManager->StoreLater(Chosen);
}

} // namespace Kwex::Valdor
