/*
 * Dresses one key according to its kind and shows it pressed or released. Each setup first hides
 * the optional elements, then switches on those its kind needs and applies a colour scheme.
 * Pressing changes only the opacity of groups, so it relies on the setup having decided which
 * objects are active.
 */
#include "framework/keyboard/sample/SampleKeycapController.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Label.h"

namespace Kwex::Tamber {

void SampleKeycapController::Describe(TypeBuilder<SampleKeycapController>& type)
{
    type.Name("Kwex.Zutest.Controller.KeyboardTest.SampleKeycapController");
    type.Base<BaseKeycapController>();
    type.Required("Label", &SampleKeycapController::Label);
    type.Required("Background", &SampleKeycapController::Background);
    type.Required("DefaultGroup", &SampleKeycapController::DefaultGroup);
    type.Required("BackgroundShadow", &SampleKeycapController::BackgroundShadow);
    type.Required("HighlightLabel", &SampleKeycapController::HighlightLabel);
    type.Required("HighlightBackground", &SampleKeycapController::HighlightBackground);
    type.Required("HighlightGroup", &SampleKeycapController::HighlightGroup);
    type.Required("PressedBackground", &SampleKeycapController::PressedBackground);
    type.Required("PressedGroup", &SampleKeycapController::PressedGroup);
    type.Required("BackspaceImage", &SampleKeycapController::BackspaceImage);
    type.Required("SpaceImage", &SampleKeycapController::SpaceImage);
    type.Member("MainColor", &SampleKeycapController::MainColor);
    type.Member("MainShadowColor", &SampleKeycapController::MainShadowColor);
    type.Member("CharactersColor", &SampleKeycapController::CharactersColor);
    type.Member("SpecialCharactersColor", &SampleKeycapController::SpecialCharactersColor);
    type.Member("SubColor", &SampleKeycapController::SubColor);
    type.Member("SubShadowColor", &SampleKeycapController::SubShadowColor);
    type.Member("ActionColor", &SampleKeycapController::ActionColor);
    type.Member("ActionShadowColor", &SampleKeycapController::ActionShadowColor);
    type.Member("HighlightBackgroundColor", &SampleKeycapController::HighlightBackgroundColor);
}
LIST_TYPE(SampleKeycapController);

void SampleKeycapController::SetupAsCharacter()
{
    // Comes first in every setup, so that nothing of another kind stays visible if the same key is
    // set up again.
    HideAllElements();
    ShowLabel(Keycap->Char);
    HighlightLabel->SetText(Keycap->Char);
    // HideAllElements has just switched the bubble off. It is made active again but fully
    // transparent, so that ShowPressed can bring it up through its alpha alone.
    HighlightGroup->Owner().SetActive(true);
    HighlightGroup->SetAlpha(0);
    HighlightBackground->SetColour(HighlightBackgroundColor);
    SetColorScheme(MainColor, MainShadowColor, CharactersColor);
}

void SampleKeycapController::SetupAsSpace()
{
    HideAllElements();
    SpaceImage->Owner().SetActive(true);
    SetColorScheme(MainColor, MainShadowColor, CharactersColor);
}

void SampleKeycapController::SetupAsBackspace()
{
    HideAllElements();
    BackspaceImage->Owner().SetActive(true);
    SetColorScheme(SubColor, SubShadowColor, SpecialCharactersColor);
}

void SampleKeycapController::SetupAsToggle()
{
    HideAllElements();
    // The key carries its own table text, such as "!#1" or "ABC", which names the set it leads to.
    ShowLabel(Keycap->Char);
    SetColorScheme(SubColor, SubShadowColor, SpecialCharactersColor);
}

void SampleKeycapController::SetupAsAction()
{
    HideAllElements();
    // The caption comes from the data given to the key and not from Char, which is the fixed table
    // text that marks the action key.
    ShowLabel(KeycapData()->ActionKeyLabel);
    SetColorScheme(ActionColor, ActionShadowColor, CharactersColor);
}

void SampleKeycapController::HideAllElements()
{
    // Covers only what differs between kinds. The backgrounds and the default and pressed groups
    // serve every kind and are left alone.
    Label->Owner().SetActive(false);
    HighlightGroup->Owner().SetActive(false);
    BackspaceImage->Owner().SetActive(false);
    SpaceImage->Owner().SetActive(false);
}

void SampleKeycapController::ShowLabel(const std::string& text)
{
    Label->Owner().SetActive(true);
    Label->SetText(text);
}

void SampleKeycapController::SetColorScheme(Colour background, Colour shadow, Colour character)
{
    // Colours all elements, hidden ones too, so a setup need not know which are showing. The
    // normal and the pressed background share a colour; the shadow has its own.
    Background->SetColour(background);
    PressedBackground->SetColour(background);
    BackgroundShadow->SetColour(shadow);
    Label->SetColour(character);
    HighlightLabel->SetColour(character);
    BackspaceImage->SetColour(character);
    SpaceImage->SetColour(character);
}

void SampleKeycapController::ShowPressed(bool isPressed)
{
    const float pressed = isPressed ? 1 : 0;
    // The two groups swap: pressed gives the default group 0 and the pressed group 1, released the
    // reverse.
    DefaultGroup->SetAlpha(1 - pressed);
    PressedGroup->SetAlpha(pressed);
    // Special keys have no bubble: their setups leave its group inactive, and its alpha is not
    // touched.
    if (!IsSpecialKey)
        HighlightGroup->SetAlpha(pressed);
}

} // namespace Kwex::Tamber
