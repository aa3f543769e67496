#pragma once
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// The numbers are stored, and are those of the engine's levels.
enum class GlobalQuality { Low, Mid, High };
void Describe(TypeBuilder<GlobalQuality>& type);

/// The graphics quality that the player has chosen: one asset for the whole game.
class GlobalQualitySettings final : public Shared {
public:
    static constexpr std::string_view RenderQualityPlayerPref = "UserGlobalQuality";

    static void Describe(TypeBuilder<GlobalQualitySettings>& type);

    /// Applies the stored level. Low, where there is none that we know.
    void Init();

    /// Stores the level, and sets picture, frame rate and physics step. Throws for a number that is no level.
    void SetGlobalQuality(GlobalQuality quality);
    GlobalQuality GetGlobalQuality() const;
    /// What is drawn, as the command line may ask for another level than the player's.
    static GlobalQuality GetShownQuality();
    float GetRenderScale() const;

    /// The old level, then the new one; also where they are the same.
    Event<GlobalQuality, GlobalQuality> OnGlobalQualityChanged;

    /// Smoothed. Stands still while no FpsDetector runs.
    float CurrentFps = 0;
};

} // namespace Kwex::Valdor
