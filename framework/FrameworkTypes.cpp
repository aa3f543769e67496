/*
 * Gathers the framework's registrations behind one call. Design, application, motion, effects and
 * keyboard each bring their classes through a function of their own, and the remaining classes are
 * named here. The same registry is handed on throughout.
 */
#include "framework/FrameworkTypes.h"

#include "engine/base/TypeRegistry.h"
#include "framework/application/ApplicationTypes.h"
#include "framework/design/DesignTypes.h"
#include "framework/device/Device.h"
#include "framework/effects/EffectTypes.h"
#include "framework/keyboard/KeyboardTypes.h"
#include "framework/locale/Locale.h"
#include "framework/motion/MotionTypes.h"
#include "framework/notifications/NotificationBuilder.h"
#include "framework/services/Version.h"
#include "framework/threads/CoroutineAwaiter.h"
#include "framework/web/CanvasWebView.h"
#include "framework/web/WebViewController.h"

namespace Kwex::Tamber {

void AddFrameworkTypes(Orbis::TypeRegistry& types)
{
    AddDesignTypes(types);
    AddApplicationTypes(types);
    AddMotionTypes(types);
    AddEffectTypes(types);
    AddKeyboardTypes(types);
    // From here on the classes are named directly, so each needs its own header included above.
    types.Add<CoroutineAwaiter>();
    types.Add<CanvasWebView, WebViewController>();
    types.Add<DatabaseVersion, Country, Device, DeviceAnalytics, Language, Locale, Version>();
    types.Add<NotificationBuilder>();
}

} // namespace Kwex::Tamber
