#pragma once
#include "engine/animation/AnimatorId.h"
#include "game/pawns/characters/BaseCharacterUI.h"

namespace Kwex::Valdor {

/// The player beside the result of a match.
class CharacterResult final : public BaseCharacterUI {
public:
    static void Describe(TypeBuilder<CharacterResult>& type);

    void Celebrate() { Trigger("Comemora"); }
    void Victory() { Trigger("Vitoria"); }
    void Defeat() { Trigger("Derrota"); }
    void Result() { Trigger("Resultado"); }
};

} // namespace Kwex::Valdor
