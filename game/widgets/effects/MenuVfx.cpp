#include "engine/assets/AssetRef.h"
#include "engine/sound/AudioClip.h"
#include "game/audio/AudioManager.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

namespace {

/// An effect of a menu. Its sound comes from no place in a world, but from the game's track for effects.
class MenuVfx final : public Vfx {
public:
    static void Describe(TypeBuilder<MenuVfx>& type)
    {
        type.Name("Kwex.Valdor.Controller.MenuVfx");
        type.Base<Vfx>();
        type.Required("Sfx", &MenuVfx::Sfx);
    }

    void Play() override
    {
        if (!IsPlaying)
            AudioManager::Instance()->PlaySfx(Sfx.Get());
        Vfx::Play();
    }

private:
    AssetRef<AudioClip> Sfx;
};

LIST_TYPE(MenuVfx);

} // namespace

} // namespace Kwex::Valdor
