#pragma once
#include "game/pawns/characters/BaseCharacter.h"

namespace Kwex::Valdor {

/// A pawn's model. A pawn can't do without sockets, so where its own skin fails to load it wears the catalogue's first.
class GameCharacter final : public BaseCharacter {
public:
    static void Describe(TypeBuilder<GameCharacter>& type);

    GameCharacter() { AnimationMode = Valdor::AnimationMode::Gameplay; }

    Task<> LoadSkinAndColor(Ref<PlayerCustom> custom, bool isLocalPlayer = false) override;
};

} // namespace Kwex::Valdor
