#pragma once
#include "engine/input/Handlers.h"
#include "framework/phone/ports/WebViewObject.h"
#include "framework/web/PageLayout.h"

#include <optional>

namespace Orbis {
class Rectangle;
}

namespace Kwex::Tamber {

class IHttpCaller;
class PageView;

/// The web view of a desktop: it fetches a page and builds it of boxes, labels and images in the content of a scroll view.
/// Links lead on within it, but for those to a mail address. Once fitted, it stretches with its parent. Ctrl with the wheel or
/// two fingers enlarge a page, up to four times.
class CanvasWebView final : public WebViewObject, public IPointerClickHandler {
public:
    static void Describe(TypeBuilder<CanvasWebView>& type);
    CanvasWebView();
    ~CanvasWebView() override;

    void Init(Callbacks callbacks) override;
    void SetMargins(Margins margins) override;
    void SetVisibility(bool isVisible) override;
    void LoadUrl(const std::string& url) override;
    bool CanGoBack() const override { return History.size() > 1; }
    void GoBack() override;

    void OnPointerClick(PointerEvent& event) override;

    /// Unless one is given, Init makes one that trusts what the application trusts.
    Ref<IHttpCaller> Http;

private:
    struct PageVisit;

    void OnCreated() override;
    void OnLateUpdate() override;

    Task<> Visit(std::string url);
    Task<> FetchWhatIsMissing(Ref<PageVisit> visit);
    Task<> FetchStyleSheet(Ref<PageVisit> visit, std::string url);
    Task<> FetchPicture(Ref<PageVisit> visit, std::string url);
    bool IsShowing(const Ref<PageVisit>& visit) const { return IsAlive() && visit == Current; }
    void Follow(const std::string& url);
    void ScrollTo(const std::string& url);
    void Clear();
    void Show();
    void ZoomBy(float factor, Vector2 around, Vector2 shift);
    void FitPaper() const;

    ObjectRef<PageView> View;

    Callbacks Host;
    std::vector<std::string> History;
    Ref<PageVisit> Current;
    PageLayout Page;
    ObjectRef<Rectangle> Paper; // holds the page's pieces, and grows with the zoom
    float Zoom = 1;
    std::optional<Vector2> LaidOutFor; // the size of the view; absent while no page shows
};

} // namespace Kwex::Tamber
