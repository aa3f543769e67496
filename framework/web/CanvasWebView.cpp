/*
 * Shows web pages with the engine's own canvas objects. Init comes before the first load, as it
 * sets the callbacks and the HTTP caller. Each load is a coroutine that fetches the HTML, shows a
 * first layout, then fetches style sheets and pictures in rounds and lays the page out again after
 * each. What arrives is kept in a PageVisit, which is compared with Current after a wait because
 * another load may have taken over. Zooming only scales the finished layout, whereas a new view
 * size makes a new one.
 */
#include "framework/web/CanvasWebView.h"

#include "engine/canvas/Box.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Sprite.h"
#include "engine/host/Engine.h"
#include "engine/platform/Screen.h"
#include "engine/text/Label.h"
#include "framework/application/BaseApplication.h"
#include "framework/http/HttpCaller.h"
#include "framework/phone/ports/AddressOpener.h"
#include "framework/settings/Settings.h"
#include "framework/web/PageView.h"
#include "framework/web/UserAgentAccessor.h"

namespace Kwex::Tamber {

namespace {

constexpr std::size_t LargestFile = 4 << 20;
constexpr std::size_t MostFilesOfAPage = 32;
constexpr float LargestZoom = 4;

std::string WithoutFragment(const std::string& url)
{
    // Without a "#", find gives npos and substr returns the whole address.
    return url.substr(0, url.find('#'));
}

// One overload of Draw for each kind of piece; std::visit in Show picks among them.
void Draw(SceneObject& object, const PageLayout::Patch& patch)
{
    object.Add<Box>().SetLook({.Radii = patch.Radii, .Fill = patch.Fill});
}

void Draw(SceneObject& object, const PageLayout::Words& words)
{
    Label& label = object.Add<Label>();
    label.SetFont(AssetRef<Font>(words.FontKey));
    label.SetStyle(words.Style);
    label.SetColour(words.Ink);
    label.SetText(words.Text);
}

void Draw(SceneObject& object, const Ref<Sprite>& picture)
{
    object.Add<Image>().SetSprite(picture);
}

} // namespace

/// One load of a page. What arrives for a visit that another has replaced is not shown.
struct CanvasWebView::PageVisit : Shared, PageSource {};

void CanvasWebView::Describe(TypeBuilder<CanvasWebView>& type)
{
    type.Name("Kwex.Tamber.Plugins.WebView.CanvasWebView");
    type.Base<WebViewObject>();
    type.Required("View", &CanvasWebView::View);
}
LIST_TYPE(CanvasWebView);

CanvasWebView::CanvasWebView() = default;
CanvasWebView::~CanvasWebView() = default;

void CanvasWebView::OnCreated()
{
    View->Zoomed.Subscribe(*this, &CanvasWebView::ZoomBy);
}

void CanvasWebView::Init(Callbacks callbacks)
{
    Host = std::move(callbacks);
    const ObjectRef<BaseApplication> application = BaseApplication::Instance();
    const std::string authority = application ? application->GetTamberSettings()->TrustedAuthority : "";
    // A caller set from outside, or made by an earlier Init, is kept.
    if (!Http)
        Http = MakeRef<HttpCaller>(HttpOptions{
            .TrustedAuthority = authority, .UserAgent = UserAgentAccessor::GetDefaultUserAgent(), .LargestBody = LargestFile});
    History.clear();
    Clear();
}

void CanvasWebView::SetMargins(Margins margins)
{
    Rectangle& place = Rectangle::Require(Owner());
    const Rectangle& parent = Rectangle::Require(*Owner().Parent());
    // The margins are distances from the screen's edges, so both corners are first brought into
    // the parent's space. If either can't be, the view stays where it was.
    const auto lowerLeft = parent.ScreenToLocal({margins.Left, margins.Bottom});
    const auto upperRight = parent.ScreenToLocal(Engine::Get<Screen>().Size() - Vector2(margins.Right, margins.Top));
    if (!lowerLeft || !upperRight)
        return;
    const Rect room = parent.Area();
    place.Fill();
    // The offsets count from the parent's lower left and upper right corners, so the margins hold
    // when the parent is resized.
    place.SetOffsetMin(*lowerLeft - room.Corner());
    place.SetOffsetMax(*upperRight - Vector2(room.Right, room.Top));
}

void CanvasWebView::SetVisibility(bool isVisible)
{
    View->Owner().SetActive(isVisible);
}

void CanvasWebView::LoadUrl(const std::string& url)
{
    History.push_back(url);
    Visit(url).Forget();
}

void CanvasWebView::GoBack()
{
    if (!CanGoBack())
        return;
    // The last entry is the current address, so it is dropped before the one below it is loaded
    // again. LoadUrl would add an entry instead.
    History.pop_back();
    Visit(History.back()).Forget();
}

Task<> CanvasWebView::Visit(std::string url)
{
    Clear();
    const Ref<PageVisit> visit = Current = MakeRef<PageVisit>();
    // Kept without its fragment so that Follow can tell a link within the page from one that leads
    // elsewhere.
    visit->Url = WithoutFragment(url);
    Host.Started(url);
    const BodyResponse response = co_await Http->GetString({.Uri = visit->Url});
    // During the wait another load may have begun or the component been destroyed; either way this
    // visit must touch nothing more.
    if (!IsShowing(visit))
        co_return;
    if (response.Fail()) {
        Host.Error(response.SupportCode.Error);
        co_return;
    }
    visit->Html = *response.Data;
    // This first layout shows the text early and also fills the lists of missing files that the
    // fetch below reads.
    Show();
    // Only after Show, which finds the anchors.
    ScrollTo(url);
    co_await FetchWhatIsMissing(visit);
    if (IsShowing(visit))
        Host.Loaded(url);
}

/// In rounds, as a style sheet may name further files.
Task<> CanvasWebView::FetchWhatIsMissing(Ref<PageVisit> visit)
{
    // Entries are made before their answers arrive, so files that failed count towards the limit
    // too.
    const auto hasRoom = [&] { return visit->StyleSheets.size() + visit->Pictures.size() < MostFilesOfAPage; };
    while (IsShowing(visit)) {
        std::vector<Task<>> fetches;
        for (const std::string& url : Page.MissingStyleSheets)
            if (hasRoom())
                fetches.push_back(FetchStyleSheet(visit, url));
        for (const std::string& url : Page.MissingPictures)
            if (hasRoom())
                fetches.push_back(FetchPicture(visit, url));
        // Reached when nothing new is missing or the limit is used up.
        if (fetches.empty())
            break;
        // Waits for the whole round, so the page is laid out once for it and not once for each
        // file.
        co_await WhenAll(std::move(fetches));
        if (IsShowing(visit))
            Show();
    }
}

Task<> CanvasWebView::FetchStyleSheet(Ref<PageVisit> visit, std::string url)
{
    // The entry marks the address as asked for; after a failure it stays as empty text, so the
    // next layout doesn't list it again. The reference is held over the wait, so the map must not
    // move its entries.
    std::string& sheet = visit->StyleSheets[url];
    const BodyResponse response = co_await Http->GetString({.Uri = url});
    sheet = response.Data.value_or("");
}

Task<> CanvasWebView::FetchPicture(Ref<PageVisit> visit, std::string url)
{
    // As with a style sheet, the entry comes first. A null picture stands for one that failed, and
    // keeps the rounds from going on for ever.
    Ref<Sprite>& picture = visit->Pictures[url];
    const BodyResponse response = co_await Http->GetBytes({.Uri = url});
    if (response.Fail())
        co_return;
    try {
        picture = co_await Sprite::DecodeOnWorker(*response.Data, url);
    } catch (const Error&) { // of a kind that we can't read: the page does without it
    }
}

void CanvasWebView::OnPointerClick(PointerEvent& event)
{
    const std::optional<Vector2> point = Paper ? Paper->ScreenToLocal(event.Position) : std::nullopt;
    if (!point)
        return;
    const Rect area = Paper->Area();
    // Page coordinates run down from the top left corner and canvas ones up: with the top at 0, a
    // local y of -30 is 30 down the page. Paper carries the zoom, so its local point is already
    // free of it.
    if (const PageLayout::Link* const link = Page.LinkAt({point->x - area.Left, area.Top - point->y}))
        Follow(std::string(link->Url)); // the link goes with its page
}

// The order matters: a link to the page on show only scrolls, without a new load or history entry.
// Other schemes are ignored. Current is set here, as Clear empties it along with the links.
void CanvasWebView::Follow(const std::string& url)
{
    if (url.starts_with("mailto:"))
        GetPort<IAddressOpener>()->Open(url);
    else if (WithoutFragment(url) == Current->Url)
        ScrollTo(url);
    else if (url.starts_with("https://") || url.starts_with("http://"))
        LoadUrl(url);
}

void CanvasWebView::ScrollTo(const std::string& url)
{
    const std::size_t mark = url.find('#');
    const auto anchor = mark == url.npos ? Page.Anchors.end() : Page.Anchors.find(url.substr(mark + 1));
    // Anchors are in page units: one at 300 lies at 600 when the zoom is 2. Without a known anchor
    // the page goes to its top.
    View->JumpTo(Vertical, anchor == Page.Anchors.end() ? 0 : anchor->second * Zoom);
}

void CanvasWebView::OnLateUpdate()
{
    // Show stores the new size, so one change causes one layout.
    if (LaidOutFor && LaidOutFor != View->Viewport().Size())
        Show();
}

// With Current empty, a running visit stops at its next check. With LaidOutFor empty, OnLateUpdate
// and ZoomBy leave the page alone until the next Show.
void CanvasWebView::Clear()
{
    Current = nullptr;
    Page = {};
    LaidOutFor.reset();
    Zoom = 1;
    View->SetScrolls(false, true);
    View->Content()->Owner().DestroyChildren();
}

// Builds the page anew from Current, which must be set. The zoom and the scroll position are kept.
void CanvasWebView::Show()
{
    LaidOutFor = View->Viewport().Size();
    Page = PageLayout::Of(*Current, *LaidOutFor);
    View->Content()->Owner().DestroyChildren();
    Paper = Rectangle::Require(View->Content()->Owner().AddChild("Paper"));
    FitPaper();
    for (const auto& [place, what] : Page.Pieces) {
        SceneObject& piece = Paper->Owner().AddChild("Piece");
        Rectangle::Require(piece).Put({0, 1}, {place.Corner.x, -place.Corner.y}, place.Size);
        std::visit([&](const auto& drawn) { Draw(piece, drawn); }, what);
    }
}

// The content takes the enlarged size for scrolling, while Paper keeps the laid out size and is
// scaled. A page 800 wide at zoom 2 has content of 1600 and a Paper of 800, scaled by 2.
void CanvasWebView::FitPaper() const
{
    Rectangle& content = *View->Content();
    content.Put({0, 1}, content.AnchoredPosition(), Page.Size * Zoom);
    Paper->Put({0, 1}, {0, 0}, Page.Size);
    Paper->Owner().SetLocalScale({Zoom, Zoom, 1});
}

/// What lies under the fingers stays there.
void CanvasWebView::ZoomBy(float factor, Vector2 around, Vector2 shift)
{
    const Rectangle& viewport = View->Viewport();
    const std::optional<Vector2> before = viewport.ScreenToLocal(around);
    const std::optional<Vector2> after = viewport.ScreenToLocal(around + shift);
    if (!LaidOutFor || !before || !after)
        return;
    const auto fromCorner = [area = viewport.Area()](Vector2 point) { return Vector2(point.x - area.Left, area.Top - point.y); };
    // The page point under the fingers. With an offset of 100, fingers 50 from the corner and zoom
    // 1 it is 150; at zoom 2, without a shift, the new offset is 150 * 2 - 50 = 250.
    const Vector2 onPage = (View->Offset() + fromCorner(*before)) / Zoom;
    Zoom = std::clamp(Zoom * factor, 1.f, LargestZoom);
    FitPaper();
    const Vector2 offset = onPage * Zoom - fromCorner(*after);
    // Both directions are open for the jumps; the sideways one closes again below if the zoom is
    // back at 1.
    View->SetScrolls(true, true);
    View->JumpTo(Vertical, offset.y);
    View->JumpTo(Horizontal, offset.x);
    View->SetScrolls(Zoom > 1, true); // a page that fits doesn't give way to the side
}

} // namespace Kwex::Tamber
