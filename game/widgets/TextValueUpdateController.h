#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class TextController;

/// A number that counts up to a new value, the longer the further. Down it goes at once.
class TextValueUpdateController final : public Component {
public:
    static void Describe(TypeBuilder<TextValueUpdateController>& type);

    void SetupInitiaValue(int value);

    /// Onto the value that it is heading for.
    void AddValue(int amount) { UpdateValue(NewValue + amount); }
    void UpdateValue(int newValue);

private:
    void Show(int value);

    ObjectRef<Valdor::TextController> TextController;
    float MaxDuration = 2;
    float ValueChangeUpdateDuration = 0.05f; // seconds for each one more
    int Value = 0;                           // the one shown
    int NewValue = 0;
    Tween Count;
};

} // namespace Kwex::Valdor
