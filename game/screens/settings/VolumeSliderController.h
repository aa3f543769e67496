#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Slider;
} // namespace Orbis

namespace Kwex::Valdor {

class ButtonController;
class TextController;

/// One volume. It counts when the slider is let go, not while it is dragged; the loudspeaker beside it mutes and unmutes.
class VolumeSliderController final : public Component {
public:
    static void Describe(TypeBuilder<VolumeSliderController>& type);

    void Init(float value, std::function<void(float)> onChange);

private:
    void OnPointerUp();
    void Commit(float value);
    void UpdateSlider(float value);

    ObjectRef<Orbis::Slider> Slider;
    ObjectRef<TextController> VolumeTextValue;
    ObjectRef<ButtonController> ButtonMuted;
    ObjectRef<ButtonController> ButtonUnmuted;
    std::function<void(float)> OnChange;
};

} // namespace Kwex::Valdor
