#include "engine/input/Handlers.h"
#include "engine/input/PointerEvent.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/Selectable.h"
#include "game/audio/AudioManager.h"
#include "game/audio/Sounds.h"

namespace Kwex::Valdor {

namespace {

/// Keys and gamepads sound the same for both of the kinds below.
class ClickSound : public Component, public ISelectHandler {
public:
    bool CanBeSelected() const override { return false; } // that is up to what it stands beside
    void OnSubmit() override { Play(); }

protected:
    void Play() const { AudioManager::PlayFeedback(Sound); }

    SoundEffect Sound = SoundEffect::None;
};

/// A click for what is pressed and has no ButtonController, such as a tab. Not for what scrolls: a swipe presses too.
class SfxOnClick final : public ClickSound, public IPointerDownHandler {
public:
    static void Describe(TypeBuilder<SfxOnClick>& type)
    {
        type.Name("Kwex.Valdor.Controller.SfxOnClick");
        type.Base<Component>();
        type.Member("SoundEffect", &SfxOnClick::Sound);
    }

    void OnPointerDown(PointerEvent&) override { Play(); }
};

LIST_TYPE(SfxOnClick);

/// The same for what scrolls, such as a row of a list: it sounds once it is chosen.
class SfxOnChoice final : public ClickSound, public IPointerClickHandler {
public:
    static void Describe(TypeBuilder<SfxOnChoice>& type)
    {
        type.Name("Kwex.Valdor.Controller.SfxOnChoice");
        type.Base<Component>();
        type.Member("SoundEffect", &SfxOnChoice::Sound);
    }

    void OnPointerClick(PointerEvent&) override
    {
        if (const ObjectRef<Selectable> choice = Owner().Find<Selectable>(); !choice || choice->IsInteractable())
            Play();
    }
};

LIST_TYPE(SfxOnChoice);

} // namespace

} // namespace Kwex::Valdor
