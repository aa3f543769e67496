#pragma once
#include "framework/scenes/BaseScene.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

// In the web view, above that screen.
void OpenTermsOfUse(const BaseScene& screen);
void OpenPrivacyPolicy(const BaseScene& screen);

} // namespace Kwex::Valdor
