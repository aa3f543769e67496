#pragma once
#include "framework/phone/ports/WebViewObject.h"

#include <optional>

namespace Kwex::Tamber {

struct WebViewConfiguration {
    // For the screen that hosts the web view; the controller doesn't read them.
    bool BackButtonEnabled = false;
    bool FadeOnShow = false;
    bool OpenLinksOnExternalBrowser = true;
    bool ShowToolBar = false;
    bool ShowLoading = true;

    WebViewObject::PageCallback OnPageErrorReceived;
    WebViewObject::PageCallback OnPageStarted;
    WebViewObject::PageCallback OnPageFinished;
    std::string Url;
};

/// Shows a web page in its object's rectangle.
class WebViewController final : public Component {
public:
    static void Describe(TypeBuilder<WebViewController>& type);

    void Init(std::string url) { Init(WebViewConfiguration{.Url = std::move(url)}); }
    void Init(WebViewConfiguration configuration) { Configuration = std::move(configuration); }

    /// Throws before Init, and on an inactive object.
    void LoadAndShow();

    /// Fits the page to where the rectangle is now.
    void UpdateFrame();

    /// It can be shown again.
    void Close();

    /// False where there is no page to go back to.
    bool GoBack();

private:
    using PageCallback = Tamber::WebViewObject::PageCallback;

    PageCallback Relay(const char* what, PageCallback WebViewConfiguration::* callback);

    ObjectRef<Tamber::WebViewObject> WebViewObject;
    std::optional<WebViewConfiguration> Configuration;
};

} // namespace Kwex::Tamber
