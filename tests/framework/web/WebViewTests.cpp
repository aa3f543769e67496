/*
 * Drives a web view that lays pages out as labels and pictures on the engine's canvas. The fixture
 * builds a frame with the controller and a browser beside it, gives the browser an in-memory site
 * as its HTTP caller and records the controller's callbacks in order. A test first fills the
 * site's files, then opens a page, which steps frames until a callback ends the load, and finally
 * reads the labels or works the page with simulated hands.
 */
#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Picture.h"
#include "engine/input/Hand.h"
#include "engine/input/Input.h"
#include "engine/platform/Screen.h"
#include "engine/tasks/Tasks.h"
#include "engine/text/Label.h"
#include "engine/widgets/ScrollView.h"
#include "framework/http/IHttpCaller.h"
#include "framework/phone/ports/AddressOpener.h"
#include "framework/web/CanvasWebView.h"
#include "framework/web/WebViewController.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Tamber {
namespace {

using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::ThrowsMessage;

const std::string Site = "https://site.example/";

/// Serves files by their path, a frame later or when a test lets it.
class FakeSite final : public Shared, public IHttpCaller {
public:
    Task<BodyResponse> GetBytes(UriCode uri, ProgressReceiver) override
    {
        const std::string path = uri.Uri.substr(Site.size());
        // Noted before the first wait, so that Asked also shows requests whose answer is still
        // held back.
        Asked.push_back(path);
        co_await NextFrame();
        if (path == HeldBack)
            co_await Release.Task();
        BodyResponse response;
        // An unknown path is answered with a failed response, not an exception; its "not found" is
        // the text that the error callback later receives.
        if (Files.contains(path))
            response.Data = Files.at(path);
        else
            response.SupportCode = {.Result = HttpResult::ProtocolError, .Error = "not found"};
        co_return response;
    }
    Task<BodyResponse> GetString(UriCode uri, ProgressReceiver) override { return GetBytes(uri, {}); }
    Task<BodyResponse> PostJson(UriCode, HttpData, ProgressReceiver) override
    {
        throw InvalidOperationError("A page only reads.");
    }
    Task<HttpResponseOf<bool>> Get204(UriCode) override { throw InvalidOperationError("A page only reads."); }

    std::map<std::string, std::string> Files;
    std::vector<std::string> Asked;
    // The one path whose answer waits for Release; it is compared a frame after the request.
    std::string HeldBack;
    TaskSource<> Release;
};

class WebView : public EngineTest {
protected:
    WebView()
    {
        SceneObject& canvas = Build(
            R"({"components": [{"_t": "Canvas", "Mode": "Overlay"}, {"_t": "Raycaster"}, {"_t": "EventSystem"}], "children": [
            {"name": "Frame", "components": [{"_t": "Rectangle", "Fill": [10, 20, 30, 40]}, {"_t": "WebViewController", "WebViewObject": "../Browser"}]},
            {"name": "Browser", "components": [{"_t": "CanvasWebView", "View": "View"}], "children": [
              {"name": "View", "components": [{"_t": "Rectangle", "Fill": true}, {"_t": "TouchArea"}, {"_t": "PageView", "Content": "Page"}],
               "children": [{"name": "Page", "components": [{"_t": "Rectangle", "Left": 0, "Top": 0, "Size": 0}]}]}]}]})");
        Controller = canvas.FindBelow<WebViewController>();
        Browser = canvas.FindBelow<CanvasWebView>();
        Browser->Http = Server;
        Step();
    }

    void Start(const std::string& path)
    {
        const auto note
            = [this](std::string what) { return [this, what](const std::string& text) { Told.push_back(what + text); }; };
        // The prefixes let one list hold all three kinds of callback in the order they came. Told
        // is never cleared, so it covers all the loads of a test.
        Controller->Init({.OnPageErrorReceived = note("error "),
            .OnPageStarted = note("started "),
            .OnPageFinished = note("loaded "),
            .Url = Site + path});
        Controller->LoadAndShow();
    }
    void AwaitEnd()
    {
        // Looks only at the newest callback, so a load must have reported its start before this is
        // called. Otherwise the end of the previous page would satisfy it at once, and an empty
        // Told has no last element.
        StepUntil([this] { return !Told.back().starts_with("started"); });
        Step();
    }
    void Open(const std::string& path)
    {
        Start(path);
        AwaitEnd();
    }

    // Gives one entry for each label, and a paragraph that is broken into lines has several.
    std::vector<std::string> Texts() const
    {
        std::vector<std::string> texts;
        for (const ObjectRef<Label>& label : Browser->Owner().FindAllBelow<Label>())
            texts.push_back(label->Text());
        return texts;
    }
    // Compares the whole text of a label, so a phrase that was broken over two lines isn't found.
    // It throws in that case, which ends the test before anything is tapped.
    Label& LabelOf(const std::string& text) const
    {
        for (const ObjectRef<Label>& label : Browser->Owner().FindAllBelow<Label>())
            if (label->Text() == text)
                return *label;
        throw NotFoundError("The page doesn't say " + text);
    }

    Ref<FakeSite> Server = MakeRef<FakeSite>();
    ObjectRef<WebViewController> Controller;
    ObjectRef<CanvasWebView> Browser;
    std::vector<std::string> Told;
};

TEST_F(WebView, RefusesToLoadWithoutAConfigurationOrWhileInactive)
{
    EXPECT_THAT([&] { Controller->LoadAndShow(); }, ThrowsMessage<InvalidOperationError>(HasSubstr("Invoque \"Init\"")));
    Controller->Owner().SetActive(false);
    // Here the configuration is given, so the inactive object is the reason left to refuse.
    // Neither attempt may get as far as a request.
    EXPECT_THAT([&] { Start("page"); }, ThrowsMessage<InvalidOperationError>(HasSubstr("deve estar ativo")));
    EXPECT_THAT(Server->Asked, IsEmpty());
}

TEST_F(WebView, FillsItsFrameAndBreaksLinesAnewWhenThatNarrows)
{
    // Title and script must leave no label, and the escaped &lt;b&gt; must come out as the
    // characters <b>, not as a tag.
    Server->Files["page"]
        = "<title>unseen</title><script>unseen</script><p>Play &lt;b&gt;fair and choose a nickname that hurts nobody</p>";
    Open("page");
    // The browser takes over the frame's place: its Fill of 10, 20, 30, 40 leaves 40 and 30 before
    // the near corner and 20 and 10 beyond the far one, which is 1260, 710 on a screen of 1280 by
    // 720.
    EXPECT_EQ(Hand::PointOf(Browser->Owner(), {0, 0}), Vector2(40, 30));
    EXPECT_EQ(Hand::PointOf(Browser->Owner(), {1, 1}), Vector2(1260, 710));
    EXPECT_THAT(Texts(), ElementsAre("Play <b>fair and choose a nickname that hurts nobody"));
    Label& line = LabelOf(Texts().front());
    EXPECT_NEAR(line.UpdateNow().PreferredWidth(), line.Place().Size().x, 6) << "laid out by the measures that it is drawn with";

    // Of 400 only 340 remain between the margins of 40 and 20, so the line has to break and no
    // label may end beyond 380.
    Engine::Get<Screen>().Resize(400, 720);
    Step(3);
    EXPECT_GT(Texts().size(), 1u);
    for (const std::string& text : Texts())
        EXPECT_LE(Hand::PointOf(LabelOf(text).Owner(), {1, 0}).x, 380);
}

TEST_F(WebView, LinksLeadOnWithinItAndBack)
{
    // "/help" starts at the root of the site, so from legal/terms it asks for "help" and not
    // "legal/help". The tall block pushes "End" out of view until "Down" scrolls to it.
    Server->Files["legal/terms"] = R"(<p><a href="/help">Help</a></p><p><a href="mailto:us@site.example">Write</a></p>
        <p><a href="file:///secret">File</a></p><p><a href="#end">Down</a></p><div style="height:3000px"></div><p id="end">End</p>)";
    Server->Files["help"] = "Answers";
    Open("legal/terms");
    EXPECT_FALSE(Controller->GoBack());

    // None of these may load a page: the mail address goes to the system's opener, the file link
    // does nothing, and the fragment only scrolls.
    for (const char* const link : {"Write", "File", "Down"})
        Await(Hand::Tap(LabelOf(link).Owner()));
    EXPECT_THAT(Simulator::Of<IAddressOpener>().Opened, ElementsAre("mailto:us@site.example"));
    EXPECT_THAT(Server->Asked, ElementsAre("legal/terms"));
    Await(Hand::Tap(LabelOf("End").Owner())); // in view now

    // "Down" has scrolled the link away, and a tap needs it in view.
    Browser->Owner().FindBelow<ScrollView>()->JumpTo(Vertical, 0);
    Await(Hand::Tap(LabelOf("Help").Owner()));
    AwaitEnd();
    EXPECT_THAT(Texts(), ElementsAre("Answers"));
    EXPECT_TRUE(Controller->GoBack());
    AwaitEnd();
    EXPECT_EQ(Texts().front(), "Help");
}

TEST_F(WebView, CtrlWithTheWheelOrTwoFingersEnlargeThePageWhereTheyAre)
{
    Server->Files["page"] = R"(<p><a href="/help">Here</a></p><div style="height:3000px"></div>)";
    Server->Files["help"] = "Answers";
    Open("page");
    SceneObject& word = LabelOf("Here").Owner();
    // Measured between the word's edges on the screen, so it includes the page's magnification.
    const auto widthOf = [&] { return Hand::PointOf(word, {1, 0}).x - Hand::PointOf(word, {0, 0}).x; };
    const Vector2 place = Hand::PointOf(word);
    const float width = widthOf();

    Await(Hand::TurnWheel(place, 1));
    EXPECT_FLOAT_EQ(widthOf(), width) << "without Ctrl it only scrolls";
    Await(Hand::Hover(place));
    Engine::Get<Input>().Press(Control::Ctrl);
    Await(Hand::TurnWheel(place, 3));
    // Each notch enlarges by 1.2, and 1.2 * 1.2 * 1.2 = 1.728. The word under the pointer has to
    // stay where it is.
    EXPECT_NEAR(widthOf(), width * 1.728f, 0.1f);
    EXPECT_LT(glm::distance(Hand::PointOf(word), place), 1);
    // Twenty notches back would shrink the page far below its first size, but it stops there.
    Await(Hand::TurnWheel(place, -20));
    EXPECT_NEAR(widthOf(), width, 0.1f);
    EXPECT_LT(glm::distance(Hand::PointOf(word), place), 1);
    Engine::Get<Input>().Release(Control::Ctrl);

    const Vector2 middle{640, 360};
    // The fingers start 100 apart and end 200 apart, moving one after the other, which doubles the
    // size.
    Await(Hand::Press(middle - Vector2(50, 0), 0));
    Await(Hand::Press(middle + Vector2(50, 0), 1));
    Await(Hand::Slide(middle - Vector2(50, 0), middle - Vector2(100, 0), 0.2, 0));
    Await(Hand::Slide(middle + Vector2(50, 0), middle + Vector2(100, 0), 0.2, 1));
    EXPECT_NEAR(widthOf(), width * 2, width * 0.1f);
    Await(Hand::Lift(middle + Vector2(100, 0), 1));
    const float before = Hand::PointOf(word).x;
    Await(Hand::Slide(middle - Vector2(100, 0), middle - Vector2(40, 0), 0.2, 0));
    EXPECT_NEAR(Hand::PointOf(word).x, before + 60, 15) << "the finger that stays goes on to scroll";
    Await(Hand::Lift(middle - Vector2(40, 0), 0));

    // Brings the start of the line back into view after the pinch and the scrolling, so that the
    // tap can hit the link.
    Browser->Owner().FindBelow<ScrollView>()->JumpTo(Horizontal, 0);
    Await(Hand::Tap(word));
    AwaitEnd();
    EXPECT_THAT(Texts(), ElementsAre("Answers"));
    // The page before was enlarged to about twice its size; a new one begins at 1 again.
    EXPECT_EQ(LabelOf("Answers").Owner().Parent()->LocalScale().x, 1);
}

TEST_F(WebView, FetchesStyleSheetsAndPicturesOnceAndDoesWithoutBrokenOnes)
{
    Server->Files["page"]
        = R"(<link rel="stylesheet" href="css/a.css"><p>Red</p><img src="dot.png"><img src="bad.png"><img src="none.png">)";
    // The two sheets import each other, and their addresses are relative to css/, not to the page.
    // Unless each is fetched once only, the load would never end.
    Server->Files["css/a.css"] = "@import url(b.css);";
    Server->Files["css/b.css"] = "@import url(a.css); p { color: #FF0000 }";
    Server->Files["dot.png"] = Picture(8, 4).ToPng();
    Server->Files["bad.png"] = "no picture";
    Open("page");
    // A picture that is missing or can't be read doesn't make the page fail. It just leaves no
    // Image, so one of three remains, at the 8 by 4 of its own pixels.
    EXPECT_EQ(Told.back(), "loaded " + Site + "page");
    EXPECT_THAT(Server->Asked, testing::UnorderedElementsAre("page", "css/a.css", "css/b.css", "dot.png", "bad.png", "none.png"));
    EXPECT_EQ(LabelOf("Red").GetColour(), Colour::FromHex(0xFF0000));
    const auto pictures = Browser->Owner().FindAllBelow<Image>();
    ASSERT_EQ(pictures.size(), 1u);
    EXPECT_EQ(pictures.front()->Place().Size(), Vector2(8, 4));
}

TEST_F(WebView, ALateAnswerNeverReplacesANewerPageNorOutlivesTheView)
{
    Server->Files = {{"slow", "Slow"}, {"quick", "Quick"}};
    Server->HeldBack = "slow";
    Start("slow");
    // Closes the view while "slow" is still held back, so its answer arrives after two later pages
    // have come and gone through the same view.
    Controller->Close();
    Open("missing");
    Open("quick");
    Server->Release.TrySet();
    Step(3);
    EXPECT_THAT(Texts(), ElementsAre("Quick"));

    Start("quick");
    Browser->Owner().Destroy();
    Step(3);
    // "slow" and the last "quick" have a start but no end: the one was closed and the other lost
    // its view while loading.
    EXPECT_THAT(Told,
        ElementsAre("started " + Site + "slow", "started " + Site + "missing", "error not found", "started " + Site + "quick",
            "loaded " + Site + "quick", "started " + Site + "quick"));
}

} // namespace
} // namespace Kwex::Tamber
