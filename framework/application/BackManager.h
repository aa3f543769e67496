#pragma once
#include "engine/base/TimeSpan.h"
#include "framework/application/IManager.h"
#include "framework/phone/ports/IBackListener.h"

#include <vector>

namespace Orbis {
class Canvas;
class InputAction;
} // namespace Orbis

namespace Kwex::Tamber {

/// Turns a tap on the back key into one call on whoever lies topmost on the screen; of equals, on whoever registered last. A
/// listener that is a component drops out when it is destroyed.
class BackManager final : public Component, public IManager {
public:
    /// After a press, further ones are ignored for so long.
    static constexpr TimeSpan Rest = TimeSpan::FromMilliseconds(300);

    static void Describe(TypeBuilder<BackManager>& type);

    BackManager& Init();

    /// The canvas is the one that the listener is drawn on; without one it lies below all others. Who registers twice must
    /// unregister twice.
    void Register(IBackListener& listener, ObjectRef<Canvas> canvas = nullptr);
    void Unregister(const IBackListener& listener);

    /// Who would get a press now, or null.
    Ref<IBackListener> Topmost() const;

private:
    struct Entry {
        Ref<IBackListener> Listener;
        ObjectRef<Orbis::Canvas> Canvas;
    };

    void OnDestroyed() override;
    void OnBackPressed();

    std::vector<Entry> BackListeners;
    Ref<InputAction> BackAction;
    TimeSpan RestsUntil;
};

} // namespace Kwex::Tamber
