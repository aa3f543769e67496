#pragma once
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

namespace Orbis {
class Canvas;
}

namespace Kwex::Tamber {

class BaseTextController;

/// The picture that tells the player to wait.
class BaseLoadingController : public Component {
public:
    static void Describe(TypeBuilder<BaseLoadingController>& type);

    /// Calls back, if there is whom to call, once it can be seen.
    virtual void Show(std::function<void()> onShowComplete) = 0;
    virtual void Hide() = 0;

    ObjectRef<Orbis::Canvas> DrawnOn() const { return Canvas; }

protected:
    ObjectRef<Orbis::Canvas> Canvas;
};

/// One that is simply switched on and off, and may name the player and the version.
class CanvasLoadingController : public BaseLoadingController {
public:
    static void Describe(TypeBuilder<CanvasLoadingController>& type);

    void Show(std::function<void()> onShowComplete) override;
    void Hide() override;

protected:
    virtual std::string GetPlayerId() const { return {}; }
    virtual std::string GetVersion() const { return {}; }

private:
    ObjectRef<BaseTextController> PlayerIdTextController;
    ObjectRef<BaseTextController> VersionTextController;
};

} // namespace Kwex::Tamber
