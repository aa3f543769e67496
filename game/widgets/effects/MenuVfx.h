#pragma once
#include "engine/assets/AssetRef.h"
#include "game/widgets/effects/Vfx.h"

namespace Orbis {
class AudioClip;
}

namespace Kwex::Valdor {

/// An effect of a menu. Its sound comes from no place in a world, but from the game's track for effects.
class MenuVfx final : public Vfx {
public:
    static void Describe(TypeBuilder<MenuVfx>& type);

    void Play() override;

private:
    AssetRef<AudioClip> Sfx;
};

} // namespace Kwex::Valdor
