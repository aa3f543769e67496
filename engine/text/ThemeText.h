#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/text/TextStyle.h"

namespace Orbis {

class Font;
struct TextPreset;

/// The style with the size, line height, outline and shadow of a text of the theme.
TextStyle StyleOf(const TextPreset& preset, TextStyle style = {});
AssetRef<Font> FontOf(const TextPreset& preset);

} // namespace Orbis
