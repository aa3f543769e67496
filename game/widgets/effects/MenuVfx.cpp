#include "game/widgets/effects/MenuVfx.h"

#include "engine/sound/AudioClip.h"
#include "game/audio/AudioManager.h"

namespace Kwex::Valdor {

void MenuVfx::Describe(TypeBuilder<MenuVfx>& type)
{
    type.Name("Kwex.Valdor.Controller.MenuVfx");
    type.Base<Vfx>();
    type.Required("Sfx", &MenuVfx::Sfx);
}
LIST_TYPE(MenuVfx);

void MenuVfx::Play()
{
    if (!IsPlaying)
        AudioManager::Instance()->PlaySfx(Sfx.Get());
    Vfx::Play();
}

} // namespace Kwex::Valdor
