#include "engine/assets/Templates.h"
#include "engine/input/Hand.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/AudioSource.h"
#include "engine/widgets/Toggle.h"
#include "game/audio/AudioManager.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Valdor {
namespace {

class ClickSounds : public EngineTest {
protected:
    ClickSounds()
    {
        Manager = Instantiate("templates/shell/AudioManager.json").Find<AudioManager>()->Init();
        Page = Build(
            R"({"components": [{"_t": "Canvas", "Mode": "Overlay"}, {"_t": "Raycaster"}, {"_t": "EventSystem"}], "children": [
            {"name": "Tab", "components": [{"_t": "Rectangle", "Left": 0, "Top": 0, "Size": 100}, {"_t": "TouchArea"}, {"_t": "Toggle"}, {"_t": "SfxOnClick"}]},
            {"name": "List", "components": [{"_t": "Rectangle", "Right": 0, "Top": 0, "Size": 400}, {"_t": "TouchArea"}, {"_t": "ScrollView", "Content": "Rows"}], "children": [
              {"name": "Rows", "components": [{"_t": "Rectangle", "Left": 0, "Right": 0, "Top": 0, "Height": 900}], "children": [
                {"name": "Row", "components": [{"_t": "Rectangle", "Left": 0, "Right": 0, "Top": 100, "Height": 200}, {"_t": "TouchArea"}, {"_t": "Toggle"}, {"_t": "SfxOnChoice"}]}]}]}]})");
        Step();
    }

    /// Whether anything sounds now; then waits until it is over.
    bool IsHeard() const
    {
        const bool isHeard = Manager->SfxTrack().IsPlaying();
        StepUntil([this] { return !Manager->SfxTrack().IsPlaying(); });
        return isHeard;
    }
    Vector2 PointOf(std::string_view path) const { return Hand::PointOf(Page->At(path)); }

    ObjectRef<AudioManager> Manager;
    ObjectRef<SceneObject> Page;
};

TEST_F(ClickSounds, ATabSoundsWhenPressedAndARowOnlyOnceItIsChosen)
{
    Await(Hand::Press(PointOf("Tab")));
    EXPECT_TRUE(IsHeard());
    Await(Hand::Lift(PointOf("Tab")));
    EXPECT_FALSE(IsHeard());

    const Vector2 row = PointOf("List/Rows/Row");
    Await(Hand::Drag(row, row + Vector2(0, 80)));
    EXPECT_FALSE(IsHeard());
    Await(Hand::Tap(Page->At("List/Rows/Row")));
    EXPECT_TRUE(IsHeard());

    Page->At("List/Rows/Row").Find<Toggle>()->SetInteractable(false);
    Await(Hand::TapAt(PointOf("List/Rows/Row")));
    EXPECT_FALSE(IsHeard());
}

TEST_F(ClickSounds, AKeySoundsLikeATap)
{
    for (const char* const path : {"Tab", "List/Rows/Row"}) {
        Page->At(path).Find<Toggle>()->Select();
        Await(Hand::Push(Control::Enter));
        EXPECT_TRUE(IsHeard()) << path;
    }
}

} // namespace
} // namespace Kwex::Valdor
