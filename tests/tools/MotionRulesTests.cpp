#include "framework/motion/KinomatorSequencer.h"
#include "tests/support/EngineTest.h"
#include "tools/content/ContentChecker.h"
#include "tools/content/MotionRules.h"

namespace Kwex::Tamber {
namespace {

using testing::HasSubstr;

struct Question : Component {
    static void Describe(TypeBuilder<Question>& type)
    {
        type.Name("Test.Question");
        type.Base<Component>();
        type.Member("KinomatorSequencerModal", &Question::KinomatorSequencerModal);
        type.Member("Badge", &Question::Badge);
    }
    ObjectRef<KinomatorSequencer> KinomatorSequencerModal;
    ObjectRef<KinomatorBase> Badge;
};

using MotionRules = EngineTest;

TEST_F(MotionRules, TellWhatWouldFailInSilence)
{
    AddTypes<Question>();
    const auto modal = [&](const std::string& name, const std::string& sequences) {
        WriteContent("templates/" + name + ".json",
            R"({"name": ")" + name + R"(", "components": [
            {"_t": "Question", "KinomatorSequencerModal": ".", "Badge": "Badge"}, {"_t": "KinomatorSequencer", "Sequences": {)"
                + sequences + R"(}}],
            "children": [{"name": "Badge", "components": [{"_t": "Kinomator", "Set": "motion/Card.json"}]}]})");
    };
    modal("Sound", R"("Intro": [{"Animator": "Badge"}], "Outro": [{"Animator": "Badge"}])");
    modal("Stays", R"("Intro": [{"Animator": "Badge"}])");
    modal("Loops", R"("Intro": [{"Animator": "Badge", "Preset": "Idle"}], "Outro": [])");
    modal("Lacks", R"("Intro": [], "Outro": [{"Animator": "Badge", "Preset": "GoToTarget"}])");
    WriteContent("templates/Row.json", R"({"components": [{"_t": "HorizontalGroup"}], "children": [
        {"name": "Placed", "components": [{"_t": "Kinomator", "Set": "motion/Panel.json"}]},
        {"name": "Parts", "components": [{"_t": "Box"}, {"_t": "Label"}, {"_t": "Kinomator", "Set": "motion/Fade.json"}]},
        {"components": [{"_t": "Kinomator", "Presets": {"Action": {"Named": {"Tick": {}}}}}]},
        {"components": [{"_t": "DsLayoutChanger", "Layouts": {"Only": {}}},
            {"_t": "Kinomator", "Presets": {"Equip": {"Steps": [{"Type": "DsLayoutChanger", "DsLayoutChanger": ".", "LayoutIndex": 1}]}}}]}]})");
    const TemporaryFolder code;
    WriteFileWhole(code.Path() / "Question.cpp",
        "Badge->PlayAnimation(KinomationPreset::Equip);\n"
        "co_await KinomatorSequencerModal->PlayAndWait(IsOpen() ? KinomationPreset::Outro : KinomationPreset::Intro);");

    ContentChecker checker(Engine::Current().Folders.ReadOnly.front(), {code.Path()});
    checker.Kinds = {{"templates/", ".json", &TypeOf<SceneObject>}};
    AddMotionRules(checker);
    checker.Run();

    EXPECT_THAT(checker.Mistakes,
        testing::UnorderedElementsAre(HasSubstr("\"Stays\": a modal needs a KinomatorSequencerModal with an Outro"),
            HasSubstr("Question.cpp:2: plays Outro on KinomatorSequencerModal, but the animator at \"Stays\" lacks it"),
            HasSubstr("\"Loops\": the Intro of a modal must end"),
            HasSubstr("Outro plays GoToTarget on \"Badge\", which lacks it"),
            HasSubstr("moves \"Placed\", which a layout group places"), HasSubstr("fade only a part of \"Parts\""),
            HasSubstr("Action animates \"Tick\", which isn't below"),
            HasSubstr("Equip leads to layout 1 of a changer that has 1")));
}

} // namespace
} // namespace Kwex::Tamber
