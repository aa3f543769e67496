/*
 * Prepares a key's look: Initialize stores the key and its data, widens the body of a wide key,
 * then calls the one setup hook that fits the key's type.
 */
#include "framework/keyboard/BaseKeycapController.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Rectangle.h"

namespace Kwex::Tamber {

void BaseKeycapController::Describe(TypeBuilder<BaseKeycapController>& type)
{
    type.Name("Kwex.Tamber.Keyboard.Controller.BaseKeycapController");
    type.Base<Component>();
    type.Required("Container", &BaseKeycapController::Container);
}

void BaseKeycapController::Initialize(Ref<Tamber::Keycap> keycap, Ref<IKeycapData> keycapData)
{
    // These three are set before the hooks run, so that a hook can read them.
    Keycap = std::move(keycap);
    IsSpecialKey = Keycap->Type != KeycapType::Character;
    Data = std::move(keycapData);
    if (Keycap->Size > 1)
        UpdateContainerAnchors(*Keycap, 0.01f);

    switch (Keycap->Type) {
    case KeycapType::Character:
        return SetupAsCharacter();
    case KeycapType::Space:
        return SetupAsSpace();
    case KeycapType::Backspace:
        return SetupAsBackspace();
    case KeycapType::ToggleSymbols:
        return SetupAsToggleSymbols();
    case KeycapType::ToggleLetters:
        return SetupAsToggleLetters();
    case KeycapType::Action:
        return SetupAsAction();
    // Empty and Unknown end here; KeyboardController skips both before it makes a key.
    default:
        throw ArgumentError("Keycap with invalid type!");
    }
}

void BaseKeycapController::UpdateContainerAnchors(const Tamber::Keycap& keycap, float offset)
{
    // Size 2 with offset 0.01 moves each side out by 0.03: anchors 0.1 and 0.9 become 0.07 and
    // 0.93.
    const Vector2 wider{(keycap.Size + 1) * offset, 0};
    Container->SetAnchors(Container->AnchorMin() - wider, Container->AnchorMax() + wider);
}

} // namespace Kwex::Tamber
