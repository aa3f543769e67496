#include "engine/graphics/Quality.h"
#include "engine/host/Engine.h"
#include "engine/text/Label.h"
#include "tests/scenes/Steps.h"

namespace Orbis {
namespace {

class QualitiesSteps final : public Steps {
public:
    static void Describe(TypeBuilder<QualitiesSteps>& type)
    {
        type.Name("Tests.QualitiesSteps");
        type.Base<Steps>();
    }

private:
    void Tell(const std::string& quality) const { At<Label>("Caption/Title").SetText("Quality: " + quality); }

    Task<> Play() override
    {
        Quality& quality = Engine::Get<Quality>();
        Tell(NameOf(quality.Level()));
        for (const QualityLevel level : {QualityLevel::Middle, QualityLevel::High, QualityLevel::Low}) {
            co_await Step(NameOf(level));
            quality.SetLevel(level);
            Tell(NameOf(level));
        }
        co_await Step("a preset for the slowest devices: half the pixels each way, no shadows");
        quality.SetPreset({.RenderScale = 0.5f, .ShadowSize = 0, .Shading = Shading::Plain, .Detail = 0.5f});
        Tell("Slowest");
        co_await Step("low again");
        quality.SetLevel(QualityLevel::Low);
        Tell(NameOf(QualityLevel::Low));
    }
};

RUNNABLE_SCENE_TYPES(QualitiesSteps);

} // namespace
} // namespace Orbis
