#pragma once
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

#include <functional>

namespace Kwex::Tamber {

/// Shows web pages over the game. This port is a component, as it takes room on the screen: a scene file names the version
/// that it wants. CanvasWebView is the one for desktops, and works without a window too.
class WebViewObject : public Component {
public:
    using PageCallback = std::function<void(const std::string&)>;

    /// Each load that starts ends with Loaded or Error, unless another takes its place.
    struct Callbacks {
        PageCallback Started; // with the address
        PageCallback Loaded;  // with the address
        PageCallback Error;   // with a message for developers
    };

    /// Pixels from the edges of the screen.
    struct Margins {
        int Left = 0;
        int Top = 0;
        int Right = 0;
        int Bottom = 0;

        bool operator==(const Margins&) const = default;
    };

    static void Describe(TypeBuilder<WebViewObject>& type)
    {
        type.Name("Kwex.Tamber.Plugins.WebView.WebViewObject");
        type.Base<Component>();
    }

    /// Starts afresh, without a page or a history.
    virtual void Init(Callbacks callbacks) = 0;
    virtual void SetMargins(Margins margins) = 0;
    virtual void SetVisibility(bool isVisible) = 0;
    virtual void LoadUrl(const std::string& url) = 0;
    virtual bool CanGoBack() const = 0;
    virtual void GoBack() = 0;
};

} // namespace Kwex::Tamber
