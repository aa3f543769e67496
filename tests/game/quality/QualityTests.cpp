#include "engine/assets/AssetRef.h"
#include "engine/assets/StoredSettings.h"
#include "engine/graphics/Quality.h"
#include "engine/platform/Hardware.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "game/quality/DeviceInfo.h"
#include "game/quality/GlobalQualitySettings.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Valdor {
namespace {

using enum GlobalQuality;
using testing::ElementsAre, testing::EndsWith, testing::Pair;

class QualityChoice : public EngineTest {
protected:
    AssetRef<GlobalQualitySettings> Asset{std::string("settings/GlobalQuality.json")};
};

TEST_F(QualityChoice, TheStoredLevelIsAppliedAtTheNextStart)
{
    const struct {
        int Stored;
        QualityLevel Level;
        int FrameCap;
    } cases[]
        = {{2, QualityLevel::High, 60}, {1, QualityLevel::Middle, 30}, {7, QualityLevel::Low, 30}, {-1, QualityLevel::Low, 30}};
    for (const auto& [stored, level, frameCap] : cases) {
        SCOPED_TRACE(stored);
        StoredSettings::Current().SetInt("UserGlobalQuality", stored);
        RestartEngine();
        MakeRef<GlobalQualitySettings>()->Init();
        EXPECT_EQ(Engine::Get<Quality>().Level(), level);
        EXPECT_EQ(Engine::Get<Quality>().FrameCap, frameCap);
    }
}

TEST_F(QualityChoice, TogglesAndSliderShowTheLevelQuietlyAndChangeIt)
{
    Asset->SetGlobalQuality(Mid);
    std::vector<std::pair<GlobalQuality, GlobalQuality>> changes;
    const Subscription listening
        = Asset->OnGlobalQualityChanged.Subscribe([&](auto before, auto now) { changes.emplace_back(before, now); });
    SceneObject& panel = Build(R"({"components": [{"_t": "ToggleGroup"},
        {"_t": "QualityToggleController", "LowToggle": "Low", "MidToggle": "Mid", "HighToggle": "High", "GlobalQualitySettings": "settings/GlobalQuality.json"},
        {"_t": "QualitySliderController", "Slider": "Slider", "GlobalQualitySettings": "settings/GlobalQuality.json"}], "children": [
        {"name": "Low", "components": [{"_t": "Toggle", "Group": "..", "IsOn": true}]},
        {"name": "Mid", "components": [{"_t": "Toggle", "Group": ".."}]},
        {"name": "High", "components": [{"_t": "Toggle", "Group": ".."}]},
        {"name": "Slider", "components": [{"_t": "Slider", "Maximum": 2}]}]})");
    Slider& slider = *panel.FindBelow<Slider>();
    const auto toggle = [&](const char* name) { return panel.At(name).Find<Toggle>(); };
    EXPECT_TRUE(toggle("Mid")->IsOn() && !toggle("Low")->IsOn());
    EXPECT_EQ(slider.Value(), 1);

    toggle("High")->SetIsOn(true);
    panel.SetActive(false);
    panel.SetActive(true);
    EXPECT_EQ(slider.Value(), 2);
    slider.SetValue(0.9f);
    EXPECT_EQ(slider.Value(), 0);
    EXPECT_THAT(changes, ElementsAre(Pair(Mid, High), Pair(High, Low)));
}

TEST_F(QualityChoice, TheFrameRateSettlesAndSurvivesAFrameWithoutTime)
{
    Build(R"({"components": [{"_t": "FpsDetector", "GlobalQualitySettings": "settings/GlobalQuality.json"}]})");
    Step(2);
    Engine::Current().Step(TimeSpan());
    StepFor(3);
    EXPECT_NEAR(Asset->CurrentFps, 1 / HeadlessFrameSeconds, 0.1);
}

TEST(DeviceDescription, NamesTheHighestShaderModelThatIsReached)
{
    const auto textAt = [](int level) { return Graphics::DeviceInfo::TextOf({.ShaderLevel = level}); };
    EXPECT_THAT(textAt(40), EndsWith("\nShader: 40 - Shader Model 4.0 (DX10.0); ShaderLevel: 40"));
    EXPECT_THAT(textAt(34), EndsWith("\nShader: 30 - Shader Model 3.0; ShaderLevel: 34"));
    EXPECT_THAT(textAt(15), EndsWith("\nShader: ; ShaderLevel: 15"));
}

} // namespace
} // namespace Kwex::Valdor
