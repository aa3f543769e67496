#pragma once
#include "engine/animation/AnimatorId.h"
#include "game/pawns/characters/BaseCharacterUI.h"

namespace Kwex::Valdor {

class ShadowBlob;

/// A winner on the podium.
class CharacterPodium final : public BaseCharacterUI {
public:
    static void Describe(TypeBuilder<CharacterPodium>& type);

    /// Once; its first look stays.
    Task<> LoadSkin(Ref<PlayerCustom> custom);

    void Comemora() { Trigger("Resultado"); }
    void DoJoke() { Trigger("DoJoke"); }
    void ForceIdle() { Trigger("ForceIdle"); }

private:
    void OnCreated() override;
    void OnModelShown() override;

    ObjectRef<ShadowBlob> Shadow;
};

} // namespace Kwex::Valdor
