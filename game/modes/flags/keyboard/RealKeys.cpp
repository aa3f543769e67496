/*
 * Turns strokes of a real keyboard into presses of on-screen keys. While the component is enabled,
 * OnStroke gets each stroke, works out its character and tries Press with ever plainer forms until
 * a key is found.
 */
#include "game/modes/flags/keyboard/RealKeys.h"

#include "engine/base/Text.h"
#include "engine/host/Engine.h"
#include "engine/input/Control.h"
#include "engine/input/Input.h"
#include "engine/input/InputEvents.h"
#include "engine/objects/SceneObject.h"
#include "framework/keyboard/BaseKeycapController.h"
#include "framework/keyboard/KeyboardController.h"
#include "framework/keyboard/KeyboardLayouts.h"
#include "framework/keyboard/Keycap.h"

#include <unicode/uchar.h>

namespace Kwex::Valdor {

namespace {

std::string KeyTextOf(char32_t character)
{
    std::string text;
    AppendUtf8(text, character);
    return text;
}

// Expects a capital. É gives "E" and ß gives "SS", which OnStroke presses as two keys; a letter of
// no family gives an empty text, so nothing is pressed.
std::string_view PlainLettersOf(char32_t capital)
{
    constexpr std::pair<std::u32string_view, std::string_view> Families[] = {{U"ÀÁÂÃÄÅ", "A"}, {U"Ç", "C"}, {U"ÈÉÊË", "E"},
        {U"ÌÍÎÏİ", "I"}, {U"Ñ", "N"}, {U"ÒÓÔÕÖØ", "O"}, {U"ÙÚÛÜ", "U"}, {U"Ý", "Y"}, {U"ß", "SS"}};
    for (const auto& [marked, plain] : Families)
        if (marked.find(capital) != marked.npos)
            return plain;
    return {};
}

} // namespace

void RealKeys::Describe(TypeBuilder<RealKeys>& type)
{
    type.Name("Kwex.Valdor.Controller.Keyboard.RealKeys");
    type.Base<Component>();
}
LIST_TYPE(RealKeys);

void RealKeys::OnEnabled()
{
    Input& input = Engine::Get<Input>();
    input.SetTyping(true);
    Strokes = input.Typed.Subscribe([this](const KeyStroke& stroke) { OnStroke(stroke); });
}

void RealKeys::OnDisabled()
{
    Strokes.End();
    Engine::Get<Input>().SetTyping(false);
}

void RealKeys::OnStroke(const KeyStroke& stroke)
{
    const char32_t character = Engine::Get<Input>().InLatin(stroke);
    const char32_t capital = u_toupper(character);
    if (stroke.Key == Control::Enter)
        Press(KeyboardLayouts::ACTION);
    else if (stroke.Key == Control::Backspace)
        Press(KeyboardLayouts::BACKSPACE);
    else if (capital != 0 && !Press(KeyTextOf(character)) && !Press(KeyTextOf(capital)))
        for (const char plain : PlainLettersOf(capital))
            Press({&plain, 1});
}

bool RealKeys::Press(std::string_view text)
{
    KeyboardController& keyboard = *Owner().Find<KeyboardController>();
    const ObjectRef<BaseKeycapController> key = keyboard.FindKey(text);
    if (!key)
        return false;
    constexpr double StrokeSeconds = 0.1;
    key->OnKeyPressed();
    // The input below doesn't wait for this release. The lambda keeps its own copy of key, since
    // the local one is gone by then.
    CallAfter(StrokeSeconds, [key] { key->OnKeyReleased(); });
    keyboard.InputKey(*key->Keycap);
    return true;
}

} // namespace Kwex::Valdor
