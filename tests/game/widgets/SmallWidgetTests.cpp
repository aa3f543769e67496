#include "engine/assets/Templates.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Texture.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Label.h"
#include "game/widgets/RenderTextureSetup.h"
#include "game/widgets/TextValueUpdateController.h"
#include "game/widgets/carousel/LoopingListView.h"
#include "game/widgets/selection/SelectableScrollerController.h"
#include "tests/support/EngineTest.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace {

using testing::ElementsAre, testing::HasSubstr;

class CarouselCard final : public LoopingListElement {
public:
    static void Describe(TypeBuilder<CarouselCard>& type)
    {
        type.Name("Tests.CarouselCard");
        type.Base<LoopingListElement>();
    }
    void OnOverEnter() override {}
    void OnOverExit() override {}
    void OnSelected() override {}
};

class Carousel final : public LoopingListView<CarouselCard> {
public:
    static void Describe(TypeBuilder<Carousel>& type)
    {
        type.Name("Tests.Carousel");
        type.Base<BaseLoopingListView>();
    }

    std::vector<std::string> Corners;

private:
    LoopingListElement& InstantiateAndInitializeElement(int) override
    {
        return Container->Owner().AddChild("Card").Add<CarouselCard>();
    }
    void OnLeftCorner() override { Corners.emplace_back("left"); }
    void OnRightCorner() override { Corners.emplace_back("right"); }
    void OnExitCorner() override { Corners.emplace_back("exit"); }
};

class SmallWidgets : public EngineTest {
protected:
    static Carousel& MakeCarousel(int count, bool loops)
    {
        AddTypes<Carousel, CarouselCard>();
        Carousel& list = *Build(
            fmt::format(
                R"({{"components": [{{"_t": "Rectangle"}}, {{"_t": "Carousel", "Container": ".", "Loop": {}}}]}})", loops))
                              .Find<Carousel>();
        list.InitLoopingList(count);
        return list;
    }
};

TEST_F(SmallWidgets, SleepersLieDifferentlyAtEachWaitButNotWhereOneScreenTakesOverFromAnother)
{
    const auto wait = [] { return ObjectRef(Instantiate("templates/common/Sleepers.json")); };
    const auto poseOf = [](const ObjectRef<SceneObject>& sleepers) {
        Step(2);
        return sleepers->At("Dozer").LocalPosition().x;
    };
    std::set<float> poses;
    for (int time = 0; time < 30; time++) {
        const ObjectRef<SceneObject> first = wait();
        const float pose = poseOf(first);
        poses.insert(pose);
        first->Destroy();
        Step();
        const ObjectRef<SceneObject> second = wait();
        ASSERT_EQ(poseOf(second), pose);
        second->Destroy();
        StepFor(5);
    }
    EXPECT_EQ(poses.size(), 4);
}

TEST_F(SmallWidgets, ACarouselGoesToTheNearestRepetition)
{
    Carousel& list = MakeCarousel(4, true);
    list.GoToAbsolute(9);
    StepFor(1);
    list.GoTo(2);
    StepFor(1);
    EXPECT_FLOAT_EQ(list.Position(), 1.0f);
    EXPECT_EQ(list.FocusedElement()->IndexOnList(), 2);
}

TEST_F(SmallWidgets, ACarouselWithEndsTellsOfEachOnce)
{
    Carousel& list = MakeCarousel(5, false);
    StepFor(1);
    list.Corners.clear();
    list.GoTo(0);
    StepFor(1);
    list.Previous();
    StepFor(1);
    EXPECT_FLOAT_EQ(list.Position(), -0.5f);
    EXPECT_THAT(list.Corners, ElementsAre("exit", "left"));
}

TEST_F(SmallWidgets, AnEmptyCarouselStandsStill)
{
    Carousel& list = MakeCarousel(0, true);
    list.GoTo(1);
    list.Next();
    StepFor(1);
    EXPECT_EQ(list.Position(), 0);
}

TEST_F(SmallWidgets, ANumberCountsUpEvenlyAndDropsAtOnce)
{
    SceneObject& object = Build(
        R"({"components": [{"_t": "Label"}, {"_t": "TextController"}, {"_t": "TextValueUpdateController", "TextController": "."}]})");
    TextValueUpdateController& counter = *object.Find<TextValueUpdateController>();
    counter.SetupInitiaValue(10);
    counter.AddValue(20);
    StepFor(0.5);
    EXPECT_NEAR(std::stoi(object.Find<Label>()->Text()), 20, 1);
    counter.UpdateValue(5);
    StepFor(1);
    EXPECT_EQ(object.Find<Label>()->Text(), "5");
}

TEST_F(SmallWidgets, AListChoosesItsFirstRowWhereTheCurrentOneIsMissing)
{
    auto& list = *Build(R"({"components": [{"_t": "ToggleGroup"},
        {"_t": "SelectableScrollerController", "ToggleGroup": ".", "SelectableItemTemplate": "templates/common/Choice.json"}]})")
                      .Find<SelectableScrollerController>();
    list.Init<int>({{1, "one"}, {2, "two"}}, 2);
    EXPECT_EQ(list.GetSelectedItem<int>(), 2);
    list.Init<int>({{3, "three"}, {4, "four"}}, 2);
    EXPECT_EQ(list.GetSelectedItem<int>(), 3);
    EXPECT_EQ(list.Owner().ChildCount(), 2);
}

TEST_F(SmallWidgets, ACamerasPictureFadesOutAndAShowInBetweenKeepsIt)
{
    SceneObject& canvas = Build(
        R"({"components": [{"_t": "Canvas"}, {"_t": "CanvasScaler", "Mode": "ConstantPixelSize", "ConstantScale": 2}], "children": [
        {"name": "Camera", "components": [{"_t": "Camera"}]},
        {"name": "Picture", "components": [{"_t": "Rectangle", "Size": [300, 400]}, {"_t": "RawImage"},
            {"_t": "RenderTextureSetup", "RawImage": ".", "CameraRenderer": "../Camera"}]}]})");
    SceneObject& picture = canvas.At("Picture");
    RawImage& image = *picture.Find<RawImage>();
    RenderTextureSetup& setup = *picture.Find<RenderTextureSetup>();
    Step();
    EXPECT_EQ(image.MainTexture()->Size(), Vector2(600, 800));

    setup.Hide();
    StepFor(0.2);
    setup.Show();
    StepFor(0.5);
    EXPECT_TRUE(picture.IsActive());
    EXPECT_EQ(image.GetColour().A, 1);

    setup.Hide();
    StepFor(0.5);
    EXPECT_FALSE(picture.IsActive());
    EXPECT_EQ(image.GetColour(), Colour::White()) << "ready for the next time";
    setup.Activate();
    EXPECT_TRUE(picture.IsActive());
}

} // namespace

} // namespace Kwex::Valdor
