#pragma once
#include "engine/base/Colour.h"
#include "engine/base/Type.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// An asset: the colours of a round's keyboard.
class KeyboardColors final : public Shared {
public:
    static void Describe(TypeBuilder<KeyboardColors>& type);

    Colour NormalKeyBaseColor;
    Colour SpecialKeyBaseColor;
    Colour NormalCharacterColor;
    Colour SpecialCharacterColor;
    Colour ShadowColor;
    Colour OverlayColor;
    Colour HighlightBackgroundColor;
};

} // namespace Kwex::Valdor
