#pragma once
#include "engine/objects/Component.h"
#include "framework/storage/IRoot.h"
#include "game/Valdor.h"

#include <string>

namespace Orbis {
class Label;
class Slider;
} // namespace Orbis

namespace Kwex::Valdor {

/// A slider whose value the device remembers, and a label that shows it.
class UiSliderPref final : public Component {
public:
    static void Describe(TypeBuilder<UiSliderPref>& type);

    void Load();
    /// The slider stays where it is.
    void OverrideValue(float value);

private:
    void OnStarted() override;

    std::string PrefKey;
    ObjectRef<Orbis::Slider> Slider;
    ObjectRef<Label> ValueDisplay;
    std::string ValueDisplayFormat = "F1"; // "F" and the number of decimals
};

} // namespace Kwex::Valdor
