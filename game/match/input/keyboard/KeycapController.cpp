#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Label.h"
#include "game/match/input/keyboard/KeycapView.h"
#include "game/match/input/keyboard/ValdorKeyCap.h"

namespace Kwex::Valdor {

namespace {

/// A key of a round's keyboard. A character shows in a bubble above the finger.
class KeycapController final : public BaseKeycapControllerOf<ValdorKeyCap> {
public:
    static void Describe(TypeBuilder<KeycapController>& type)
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

    void OnKeyPressed() override { ShowPressed(1); }
    void OnKeyReleased() override { ShowPressed(0); }

private:
    void SetupAsAction() override { SetupAsSpecialLabel(KeycapData()->ActionName); }
    void SetupAsToggleLetters() override { SetupAsSpecialLabel(Keycap->Char); }
    void SetupAsToggleSymbols() override { SetupAsSpecialLabel(Keycap->Char); }

    void SetupAsBackspace() override
    {
        ShowOnly(*BackspaceImage);
        KeycapView->SetSpecialCharacterStyle();
    }

    void SetupAsSpace() override
    {
        ShowOnly(*SpaceImage);
        KeycapView->SetDefaultCharacterStyle();
    }

    void SetupAsCharacter() override
    {
        ShowOnly(Label->Owner());
        Label->SetText(Keycap->Char);
        HighlightLabel->SetText(Keycap->Char);
        HighlightGroup->Owner().SetActive(true);
        HighlightGroup->SetAlpha(0);
        KeycapView->SetDefaultCharacterStyle();
    }

    void SetupAsSpecialLabel(const std::string& text)
    {
        ShowOnly(Label->Owner());
        Label->SetText(text);
        KeycapView->SetSpecialCharacterStyle();
    }

    void ShowOnly(SceneObject& element)
    {
        for (SceneObject* const one : {&Label->Owner(), &HighlightGroup->Owner(), &*BackspaceImage, &*SpaceImage})
            one->SetActive(one == &element);
    }

    void ShowPressed(float alpha)
    {
        PressedGroup->SetAlpha(alpha);
        if (!IsSpecialKey)
            HighlightGroup->SetAlpha(alpha);
    }

    ObjectRef<Valdor::KeycapView> KeycapView;
    ObjectRef<Orbis::Label> Label;
    ObjectRef<Orbis::Label> HighlightLabel;
    ObjectRef<CanvasGroup> HighlightGroup;
    ObjectRef<CanvasGroup> PressedGroup;
    ObjectRef<SceneObject> BackspaceImage;
    ObjectRef<SceneObject> SpaceImage;
};

LIST_TYPE(KeycapController);

} // namespace

} // namespace Kwex::Valdor
