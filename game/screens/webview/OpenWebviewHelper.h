#pragma once
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"

#include <string>

namespace Kwex::Tamber {
class BaseScene;
}

namespace Kwex::Valdor::OpenWebviewHelper {

/// Opens the page above the topmost screen, and returns at once. What goes wrong is logged. Main thread only.
void OpenWebview(const BaseScene& baseScene, std::string url, TextKey webviewTitle);

} // namespace Kwex::Valdor::OpenWebviewHelper
