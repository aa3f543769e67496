/*
 * Drives a WebViewObject from a stored configuration. LoadAndShow needs Init first: it hooks up
 * the page events, places the view, loads the address and only then makes it visible. Events come
 * back through the callbacks that Relay makes, which log them and pass them on to the host's.
 */
#include "framework/web/WebViewController.h"

#include "engine/canvas/Rectangle.h"
#include "engine/host/Engine.h"
#include "engine/platform/Screen.h"
#include "framework/logging/Log.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

static void Tell(std::string_view line)
{
    Log::I(fmt::format("[KwexWebview] {}", line));
}

void WebViewController::Describe(TypeBuilder<WebViewController>& type)
{
    type.Name("Kwex.Tamber.Plugins.WebView.WebViewController");
    type.Base<Component>();
    type.Required("WebViewObject", &WebViewController::WebViewObject);
}
LIST_TYPE(WebViewController);

void WebViewController::LoadAndShow()
{
    if (!Configuration)
        throw InvalidOperationError("Configuração não realizada. Invoque \"Init\".");
    if (!Owner().IsActive())
        throw InvalidOperationError("O WebView deve estar ativo e habilitado.");
    WebViewObject->Init({
        .Started = Relay("Started", &WebViewConfiguration::OnPageStarted),
        .Loaded = Relay("OnLoaded", &WebViewConfiguration::OnPageFinished),
        .Error = Relay("OnError", &WebViewConfiguration::OnPageErrorReceived),
    });
    UpdateFrame();
    WebViewObject->LoadUrl(Configuration->Url);
    WebViewObject->SetVisibility(true);
}

// The host's callback is looked up at each event, so a later Init takes effect without hooking up
// again, and once the controller is gone the event is only logged. It is copied before the call,
// so the host may replace the configuration from within it.
WebViewController::PageCallback WebViewController::Relay(const char* what, PageCallback WebViewConfiguration::* callback)
{
    return [self = ObjectRef<WebViewController>(*this), what, callback](const std::string& text) {
        Tell(fmt::format("{} {}", what, text));
        if (const PageCallback host = self ? (*self->Configuration).*callback : nullptr)
            host(text);
    };
}

void WebViewController::UpdateFrame()
{
    const Rectangle& frame = Rectangle::Require(Owner());
    // Brings the layout up to date first, or the corners could be those of an earlier one.
    frame.LayOutNow();
    const Rect area = frame.Area();
    const Vector2 lowerLeft = frame.LocalToScreen({area.Left, area.Bottom});
    const Vector2 upperRight = frame.LocalToScreen({area.Right, area.Top});
    const Vector2 screen = Engine::Get<Screen>().Size();
    Tell(fmt::format("UpdateFrame screen: {}, {}", screen.x, screen.y));
    Tell(fmt::format("UpdateFrame lowerLeft: ({:.2f}, {:.2f}), upperRight: ({:.2f}, {:.2f})", lowerLeft.x, lowerLeft.y,
        upperRight.x, upperRight.y));
    // Margins count inwards from each screen edge, while screen y runs upwards: on a screen 1000
    // high, an upper edge at 900 gives a top margin of 100. Fractions are cut off.
    WebViewObject->SetMargins({
        .Left = static_cast<int>(lowerLeft.x),
        .Top = static_cast<int>(screen.y - upperRight.y),
        .Right = static_cast<int>(screen.x - upperRight.x),
        .Bottom = static_cast<int>(lowerLeft.y),
    });
}

void WebViewController::Close()
{
    WebViewObject->SetVisibility(false);
}

bool WebViewController::GoBack()
{
    if (!WebViewObject->CanGoBack())
        return false;
    WebViewObject->GoBack();
    return true;
}

} // namespace Kwex::Tamber
