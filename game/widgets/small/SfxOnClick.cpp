#include "engine/input/Handlers.h"
#include "engine/input/PointerEvent.h"
#include "engine/objects/Component.h"
#include "game/audio/AudioManager.h"
#include "game/audio/Sounds.h"

namespace Kwex::Valdor {

namespace {

/// A click for what is pressed and has no ButtonController, such as a toggle.
class SfxOnClick final : public Component, public IPointerDownHandler {
public:
    static void Describe(TypeBuilder<SfxOnClick>& type)
    {
        type.Name("Kwex.Valdor.Controller.SfxOnClick");
        type.Base<Component>();
        type.Member("SoundEffect", &SfxOnClick::Sound);
    }

    void OnPointerDown(PointerEvent&) override
    {
        if (const ObjectRef<AudioManager> audio = AudioManager::Instance())
            audio->PlaySound(Sound == SoundEffect::None ? SoundEffect::ButtonClick : Sound);
    }

private:
    SoundEffect Sound = SoundEffect::None;
};

LIST_TYPE(SfxOnClick);

} // namespace

} // namespace Kwex::Valdor
