#pragma once
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// A bubble that hangs on what it explains.
class BaseTooltipController : public Component {
public:
    static void Describe(TypeBuilder<BaseTooltipController>& type);

    Task<> Show();

    /// Does nothing unless it was shown.
    Task<> Hide();

protected:
    // Its own animations.
    virtual Task<> InternalShow();
    virtual Task<> InternalHide();

private:
    bool Hidden = true;
};

} // namespace Kwex::Tamber
