#include "game/modes/flags/words/parts/PindoGameplayColors.h"

namespace Kwex::Valdor {

void PindoGameplayColors::Describe(TypeBuilder<PindoGameplayColors>& type)
{
    type.Name("Kwex.Valdor.View.Colors.PindoGameplayColors");
    type.Member("CardDefaultColor", &PindoGameplayColors::CardDefaultColor);
    type.Member("CardFinishedColor", &PindoGameplayColors::CardFinishedColor);
    type.Member("AnswerCardDefaultBackgroundColor", &PindoGameplayColors::AnswerCardDefaultBackgroundColor);
    type.Member("AnswerCardCorrectAnswerBackgroundColor", &PindoGameplayColors::AnswerCardCorrectAnswerBackgroundColor);
    type.Member("InputFieldDefaultBackgroundColor", &PindoGameplayColors::InputFieldDefaultBackgroundColor);
    type.Member("InputFieldWrongAnswerBackgroundColor", &PindoGameplayColors::InputFieldWrongAnswerBackgroundColor);
    type.Member("DefaultTextColor", &PindoGameplayColors::DefaultTextColor);
    type.Member("WrongAnswerTextColor", &PindoGameplayColors::WrongAnswerTextColor);
}
LIST_TYPE(PindoGameplayColors);

} // namespace Kwex::Valdor
