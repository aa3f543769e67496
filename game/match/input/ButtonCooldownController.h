#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Image;
class OnScreenButton;
} // namespace Orbis

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

/// Blocks an on-screen button for a time, and shows how much of it has passed.
class ButtonCooldownController final : public Component {
public:
    static void Describe(TypeBuilder<ButtonCooldownController>& type);

    /// One that runs is neither started again nor shortened.
    void PlayCooldown(float time);
    void EndCooldown();

private:
    ObjectRef<Image> CooldownFill;
    ObjectRef<KinomatorBase> Sequencer;
    ObjectRef<Orbis::OnScreenButton> OnScreenButton;
};

} // namespace Kwex::Valdor
