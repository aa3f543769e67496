#pragma once
#include "engine/base/Colour.h"
#include "engine/base/Type.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// The word game's cards and field: the asset "modes/WordGameColors.json".
class PindoGameplayColors final : public Shared {
public:
    static void Describe(TypeBuilder<PindoGameplayColors>& type);

    Colour CardDefaultColor;
    Colour CardFinishedColor;
    Colour AnswerCardDefaultBackgroundColor;
    Colour AnswerCardCorrectAnswerBackgroundColor;
    Colour InputFieldDefaultBackgroundColor;
    Colour InputFieldWrongAnswerBackgroundColor;
    Colour DefaultTextColor;
    Colour WrongAnswerTextColor;
};

} // namespace Kwex::Valdor
