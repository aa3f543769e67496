/*
 * Switches the graphics quality by a row of tabs and names the current one in a caption. Each
 * tab's handler sets the level and the caption, and Choose taps a tab as a user would, then checks
 * the engine's level. A preset outside the three levels is set directly, without a tab.
 */
#include "engine/graphics/Quality.h"
#include "engine/host/Engine.h"
#include "engine/input/Hand.h"
#include "engine/text/Label.h"
#include "engine/widgets/Toggle.h"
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
    // The tabs are found by the names of the levels, so the objects in the scene must be called
    // exactly as NameOf spells them.
    Toggle& TabOf(QualityLevel level) const { return At<Toggle>("Caption/Tabs/" + NameOf(level)); }

    void OnCreated() override
    {
        const QualityLevel first = Engine::Get<Quality>().Level();
        Tell(NameOf(first));
        // Done before the handlers are subscribed, so showing the current level does not set it
        // again.
        TabOf(first).SetIsOn(true);
        for (const QualityLevel level : {QualityLevel::Low, QualityLevel::Middle, QualityLevel::High})
            TabOf(level).ValueChanged.Subscribe(*this, [this, level](bool isOn) {
                // A tab reports being turned off as well; only the one turned on may set the
                // level.
                if (!isOn)
                    return;
                Engine::Get<Quality>().SetLevel(level);
                Tell(NameOf(level));
            });
    }

    Task<> Choose(QualityLevel level)
    {
        co_await Step(NameOf(level));
        co_await Hand::Tap(TabOf(level).Owner());
        Expect(Engine::Get<Quality>().Level() == level, "the tab sets its quality");
    }

    Task<> Play() override
    {
        for (const QualityLevel level : {QualityLevel::Middle, QualityLevel::High, QualityLevel::Low})
            co_await Choose(level);
        co_await Step("a preset for the slowest devices: half the pixels each way, no shadows");
        Engine::Get<Quality>().SetPreset({.RenderScale = 0.5f, .ShadowSize = 0, .Shading = Shading::Plain, .Detail = 0.5f});
        // No handler runs for a preset, so the caption is told here.
        Tell("slowest");
        co_await Choose(QualityLevel::Low);
    }
};

LIST_TYPE(QualitiesSteps);

} // namespace
} // namespace Orbis
