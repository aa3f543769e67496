#pragma once
#include "engine/host/System.h"

#include <optional>

namespace Orbis {

template <class T>
class TypeBuilder;

enum class QualityLevel { Low, Middle, High };
void Describe(TypeBuilder<QualityLevel>& type);

/// How much work solid things' pixels get.
enum class Shading {
    Plain,  // light at the corners, hard shadows; keyword _PLAIN
    Smooth, // light at every pixel
    Fine    // softer shadows and a gloss too; keyword _FINE
};
void Describe(TypeBuilder<Shading>& type);

/// What a picture may cost.
struct RenderPreset {
    static void Describe(TypeBuilder<RenderPreset>& type);
    static RenderPreset Of(QualityLevel level);

    float RenderScale = 1; // cameras draw this share of the screen's pixels each way; overlays always all
    int ShadowSize = 1024; // 0: no shadows
    int Samples = 1;
    Orbis::Shading Shading = Orbis::Shading::Smooth;
    float Detail = 0.8f; // how finely meshes are built
};

/// `Engine::Get<Quality>()`. Starts at Low.
class Quality final : public System {
public:
    Quality();

    QualityLevel Level() const { return Chosen; }

    /// Takes the level's preset, and sets the keyword _QUALITYLEVEL_LOW, _MID or _HIGH, the frame cap and the physics step.
    void SetLevel(QualityLevel level);
    /// For the command line: this level, whatever is set later.
    void Force(QualityLevel level);

    const RenderPreset& Preset() const { return Present; }
    /// Another picture at the same level. Also sets the global `_RenderScale`.
    void SetPreset(RenderPreset preset);

    /// The most frames a second that a window shows.
    int FrameCap = 30;

private:
    void ShowLevel(QualityLevel level);

    QualityLevel Chosen = QualityLevel::Low;
    std::optional<QualityLevel> Forced;
    RenderPreset Present;
};

} // namespace Orbis
