#pragma once
#include "framework/design/presets/DsConfigManager.h"

namespace Orbis {
class Theme;
}

namespace Kwex::Tamber {

/// The presets that follow from `content/theme.json`; their names are their ids.
///   colours  "mint" and the rarities ("epic") with their tones; "mint.light", "mint.dark", "mint.on"; "white"; a screen's
///            ground "shop" from "shop.bottom" up to "shop.top", and "shop.hill"; a box's own fill under its name: "plate"
///   solids   "plain" and the boxes, as "button"; for each box "button.off", its shape without lip, light and shadow
///   texts    as "title"
///   images   as "coin"
Ref<DsConfigManager> PresetsOf(const Theme& theme);

} // namespace Kwex::Tamber
