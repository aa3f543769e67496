/*
 * Declares a sample key view together with the data it needs beyond its keycap. The base class
 * chooses a setup by the kind of key, and the overrides here fill in the look; press and release
 * both lead to ShowPressed.
 */
#pragma once
#include "engine/base/Colour.h"
#include "framework/keyboard/BaseKeycapController.h"

namespace Orbis {
class CanvasGroup;
class Graphic;
class Label;
} // namespace Orbis

namespace Kwex::Tamber {

class SampleKeycapData final : public IKeycapData {
public:
    explicit SampleKeycapData(std::string actionKeyLabel) : ActionKeyLabel(std::move(actionKeyLabel)) {}

    // Shown on the action key only; the other captions come from the keycap.
    const std::string ActionKeyLabel;
};

/// An example of a key: each kind has its colours, and a character shows in a bubble above the finger.
class SampleKeycapController final : public BaseKeycapControllerOf<SampleKeycapData> {
public:
    static void Describe(TypeBuilder<SampleKeycapController>& type);

    void OnKeyPressed() override { ShowPressed(true); }
    void OnKeyReleased() override { ShowPressed(false); }

private:
    void SetupAsAction() override;
    // Both toggles look alike and differ only in the keycap's text.
    void SetupAsToggleLetters() override { SetupAsToggle(); }
    void SetupAsToggleSymbols() override { SetupAsToggle(); }
    void SetupAsBackspace() override;
    void SetupAsSpace() override;
    void SetupAsCharacter() override;

    void SetupAsToggle();
    void HideAllElements();
    void ShowLabel(const std::string& text);
    void SetColorScheme(Colour background, Colour shadow, Colour character);
    void ShowPressed(bool isPressed);

    // The type is qualified because the member of the same name hides it within the class.
    ObjectRef<Orbis::Label> Label;
    ObjectRef<Graphic> Background;
    ObjectRef<CanvasGroup> DefaultGroup;
    ObjectRef<Graphic> BackgroundShadow;
    ObjectRef<Orbis::Label> HighlightLabel;
    ObjectRef<Graphic> HighlightBackground;
    // The bubble of a character key, holding the highlight label and background. Its alpha follows
    // the press.
    ObjectRef<CanvasGroup> HighlightGroup;
    ObjectRef<Graphic> PressedBackground;
    ObjectRef<CanvasGroup> PressedGroup;
    ObjectRef<Graphic> BackspaceImage;
    ObjectRef<Graphic> SpaceImage;

    // Main colours are for character and space keys, Sub colours for backspace and the toggles.
    Colour MainColor;
    Colour MainShadowColor;
    Colour CharactersColor;
    Colour SpecialCharactersColor;
    Colour SubColor;
    Colour SubShadowColor;
    Colour ActionColor;
    Colour ActionShadowColor;
    Colour HighlightBackgroundColor;
};

} // namespace Kwex::Tamber
