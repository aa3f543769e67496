#include "game/match/input/keyboard/KeycapView.h"

#include "engine/canvas/Graphic.h"
#include "game/match/input/keyboard/KeyboardColors.h"

namespace Kwex::Valdor {

void KeycapView::Describe(TypeBuilder<KeycapView>& type)
{
    type.Name("Kwex.Valdor.View.Keyboard.KeycapView");
    type.Base<Component>();
    type.Required("KeyboardColors", &KeycapView::KeyboardColors);
    type.Required("Label", &KeycapView::Label);
    type.Required("Background", &KeycapView::Background);
    type.Required("Shadow", &KeycapView::Shadow);
    type.Required("Overlay", &KeycapView::Overlay);
    type.Required("HighlightLabel", &KeycapView::HighlightLabel);
    type.Required("HighlightBackground", &KeycapView::HighlightBackground);
    type.Required("BackspaceImage", &KeycapView::BackspaceImage);
    type.Required("SpaceImage", &KeycapView::SpaceImage);
}
LIST_TYPE(KeycapView);

void KeycapView::SetDefaultCharacterStyle()
{
    SetColorScheme(KeyboardColors->NormalKeyBaseColor, KeyboardColors->NormalCharacterColor);
    HighlightBackground->SetColour(KeyboardColors->HighlightBackgroundColor);
}

void KeycapView::SetSpecialCharacterStyle()
{
    SetColorScheme(KeyboardColors->SpecialKeyBaseColor, KeyboardColors->SpecialCharacterColor);
}

void KeycapView::SetColorScheme(Colour background, Colour character)
{
    Overlay->SetColour(KeyboardColors->OverlayColor);
    Shadow->SetColour(KeyboardColors->ShadowColor);
    Background->SetColour(background);
    for (const ObjectRef<Graphic>& sign : {Label, HighlightLabel, BackspaceImage, SpaceImage})
        sign->SetColour(character);
}

} // namespace Kwex::Valdor
