#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <functional>

namespace Orbis {
class Slider;
} // namespace Orbis

namespace Kwex::Valdor {

class DebugInputField;

/// One number, by a slider or by the field beside it. The field also takes what lies beyond the slider's ends.
class DebugSlider final : public Component {
public:
    static void Describe(TypeBuilder<DebugSlider>& type);

    void Init(std::string_view label, float initialValue, std::function<void(float)> onValueChangedAction);

    /// Only shows it.
    void UpdateValues(float value);
    void OnValueChanged(float value);
    void EnableOrDisableOverlay(bool enableDebug);

private:
    ObjectRef<Orbis::Slider> Slider;
    ObjectRef<DebugInputField> CurrentValueInputField; // with the label, and an overlay that covers the slider too
    std::function<void(float)> OnValueChangedAction;
};

} // namespace Kwex::Valdor
