#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// A volume that sends pawns back to their safe place. Their states decide whether they heed it.
class KineKillPlayer final : public Component {
public:
    enum class KillVfxType { None, Shock, Drown };

    static void Describe(TypeBuilder<KineKillPlayer>& type);

    KillVfxType KillVfx = KillVfxType::None;

private:
    void OnTriggerEnter(const Touch& touch) override;
};

void Describe(TypeBuilder<KineKillPlayer::KillVfxType>& type);

} // namespace Kwex::Valdor
