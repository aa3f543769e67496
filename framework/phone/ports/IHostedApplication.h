#pragma once
#include "engine/base/Type.h"
#include "framework/Tamber.h"

namespace Orbis {
class Canvas;
class SceneObject;
} // namespace Orbis

namespace Kwex::Tamber {

class IBackListener;

/// The application, as the phone below it sees it. A look-up through the scenes finds it.
class IHostedApplication {
public:
    static void Describe(TypeBuilder<IHostedApplication>& type) { type.Name("Kwex.Tamber.Phone.IHostedApplication"); }

    virtual ~IHostedApplication() = default;

    /// What hangs below it goes with the application.
    virtual SceneObject& Home() = 0;

    /// Presses of the back key go to the listener, until it is destroyed or something lies above its canvas.
    virtual void GiveBackKey(IBackListener& listener, Canvas& canvas) = 0;

    virtual void OnLinkOpened(const std::string& link) = 0;

    /// Nothing opens an address that the player has asked for. It is on the clipboard, and somebody must say so.
    virtual void OnAddressCopied() = 0;
};

} // namespace Kwex::Tamber
