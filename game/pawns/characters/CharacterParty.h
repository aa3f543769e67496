#pragma once
#include "engine/animation/AnimatorId.h"
#include "game/pawns/characters/BaseCharacterUI.h"

namespace Kwex::Valdor {

/// A member of the party, on a pedestal at home.
class CharacterParty final : public BaseCharacterUI {
public:
    static void Describe(TypeBuilder<CharacterParty>& type);

    /// The first look drops in, another spins into place, and the same one changes nothing.
    Task<> LoadSkinAndColor(Ref<PlayerCustom> custom, bool isLocalPlayer = false) override;
    void Unload();

    void SetReady(bool isReady);
    void DoJoke() { Trigger("DoJoke"); }
    void ForceIdle() { Trigger("ForceIdle"); }

private:
    void OnModelShown() override;

    ObjectRef<Orbis::Animator> AnimatorSlot;
    Ref<PlayerCustom> Custom;
    bool HasArrived = false;
};

} // namespace Kwex::Valdor
