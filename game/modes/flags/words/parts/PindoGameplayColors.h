#pragma once
#include "engine/base/Type.h"
#include "framework/design/presets/DsComponents.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// The word game's cards and field: the asset "modes/WordGameColors.json".
class PindoGameplayColors final : public Shared {
public:
    static void Describe(TypeBuilder<PindoGameplayColors>& type);

    // Of the small cards.
    Tamber::DsColorComponent CardDefaultColor;
    Tamber::DsColorComponent CardFinishedColor;
    // Of the large ones.
    Tamber::DsColorComponent AnswerCardDefaultBackgroundColor;
    Tamber::DsColorComponent AnswerCardCorrectAnswerBackgroundColor;

    Tamber::DsColorComponent InputFieldDefaultBackgroundColor;
    Tamber::DsColorComponent InputFieldWrongAnswerBackgroundColor;
    Tamber::DsColorComponent DefaultTextColor;
    Tamber::DsColorComponent WrongAnswerTextColor;
};

} // namespace Kwex::Valdor
