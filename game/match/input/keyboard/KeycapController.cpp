#include "game/match/input/keyboard/KeycapController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Label.h"
#include "game/match/input/keyboard/KeycapView.h"

namespace Kwex::Valdor {

void KeycapController::Describe(TypeBuilder<KeycapController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Keyboard.KeycapController");
    type.Base<BaseKeycapController>();
    type.Required("KeycapView", &KeycapController::KeycapView);
    type.Required("Label", &KeycapController::Label);
    type.Required("HighlightLabel", &KeycapController::HighlightLabel);
    type.Required("HighlightGroup", &KeycapController::HighlightGroup);
    type.Required("PressedGroup", &KeycapController::PressedGroup);
    type.Required("BackspaceImage", &KeycapController::BackspaceImage);
    type.Required("SpaceImage", &KeycapController::SpaceImage);
}
LIST_TYPE(KeycapController);

void KeycapController::SetupAsCharacter()
{
    ShowOnly(Label->Owner());
    Label->SetText(Keycap->Char);
    HighlightLabel->SetText(Keycap->Char);
    HighlightGroup->Owner().SetActive(true);
    HighlightGroup->SetAlpha(0);
    KeycapView->SetDefaultCharacterStyle();
}

void KeycapController::SetupAsSpace()
{
    ShowOnly(*SpaceImage);
    KeycapView->SetDefaultCharacterStyle();
}

void KeycapController::SetupAsBackspace()
{
    ShowOnly(*BackspaceImage);
    KeycapView->SetSpecialCharacterStyle();
}

void KeycapController::SetupAsSpecialLabel(const std::string& text)
{
    ShowOnly(Label->Owner());
    Label->SetText(text);
    KeycapView->SetSpecialCharacterStyle();
}

void KeycapController::ShowOnly(SceneObject& element)
{
    for (SceneObject* const one : {&Label->Owner(), &HighlightGroup->Owner(), &*BackspaceImage, &*SpaceImage})
        one->SetActive(one == &element);
}

void KeycapController::ShowPressed(float alpha)
{
    PressedGroup->SetAlpha(alpha);
    if (!IsSpecialKey)
        HighlightGroup->SetAlpha(alpha);
}

} // namespace Kwex::Valdor
