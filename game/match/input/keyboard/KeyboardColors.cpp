#include "game/match/input/keyboard/KeyboardColors.h"

namespace Kwex::Valdor {

void KeyboardColors::Describe(TypeBuilder<KeyboardColors>& type)
{
    type.Name("Kwex.Valdor.View.Colors.KeyboardColors");
    type.Required("NormalKeyBaseColor", &KeyboardColors::NormalKeyBaseColor);
    type.Required("SpecialKeyBaseColor", &KeyboardColors::SpecialKeyBaseColor);
    type.Required("NormalCharacterColor", &KeyboardColors::NormalCharacterColor);
    type.Required("SpecialCharacterColor", &KeyboardColors::SpecialCharacterColor);
    type.Required("ShadowColor", &KeyboardColors::ShadowColor);
    type.Required("OverlayColor", &KeyboardColors::OverlayColor);
    type.Required("HighlightBackgroundColor", &KeyboardColors::HighlightBackgroundColor);
}
LIST_TYPE(KeyboardColors);

} // namespace Kwex::Valdor
