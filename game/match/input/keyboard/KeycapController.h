#pragma once
#include "game/match/input/keyboard/ValdorKeyCap.h"

namespace Orbis {
class CanvasGroup;
class Label;
} // namespace Orbis

namespace Kwex::Valdor {

class KeycapView;

/// A key of a round's keyboard. A character shows in a bubble above the finger.
class KeycapController final : public BaseKeycapControllerOf<ValdorKeyCap> {
public:
    static void Describe(TypeBuilder<KeycapController>& type);

    void OnKeyPressed() override { ShowPressed(1); }
    void OnKeyReleased() override { ShowPressed(0); }

private:
    void SetupAsAction() override { SetupAsSpecialLabel(KeycapData()->ActionName); }
    void SetupAsToggleLetters() override { SetupAsSpecialLabel(Keycap->Char); }
    void SetupAsToggleSymbols() override { SetupAsSpecialLabel(Keycap->Char); }
    void SetupAsBackspace() override;
    void SetupAsSpace() override;
    void SetupAsCharacter() override;

    void SetupAsSpecialLabel(const std::string& text);
    void ShowOnly(SceneObject& element);
    void ShowPressed(float alpha);

    ObjectRef<Valdor::KeycapView> KeycapView;
    ObjectRef<Orbis::Label> Label;
    ObjectRef<Orbis::Label> HighlightLabel;
    ObjectRef<CanvasGroup> HighlightGroup;
    ObjectRef<CanvasGroup> PressedGroup;
    ObjectRef<SceneObject> BackspaceImage;
    ObjectRef<SceneObject> SpaceImage;
};

} // namespace Kwex::Valdor
