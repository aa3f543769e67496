#include "game/modes/triviadoors/doors/TrvTriviaAnswer.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void TrvTriviaAnswer::Describe(TypeBuilder<TrvTriviaAnswer>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.TrvTriviaAnswer");
    type.Base<Component>();
    type.Required("TextIndex", &TrvTriviaAnswer::TextIndex);
    type.Required("TextAnswer", &TrvTriviaAnswer::TextAnswer);
    type.Required("LayoutChanger", &TrvTriviaAnswer::LayoutChanger);
    type.Method("LayoutCorrect", &TrvTriviaAnswer::LayoutCorrect);
}
LIST_TYPE(TrvTriviaAnswer);

void TrvTriviaAnswer::SetupTrivia(std::string index, std::string answer)
{
    TextIndex->SetText(std::move(index));
    TextAnswer->SetText(std::move(answer));
}

void TrvTriviaAnswer::LayoutBase()
{
    LayoutChanger->ChangeTo("Normal");
}

void TrvTriviaAnswer::LayoutCorrect()
{
    LayoutChanger->ChangeTo("Correct");
}

void TrvTriviaAnswer::LayoutWrong()
{
    LayoutChanger->ChangeTo("Wrong");
}

} // namespace Kwex::Valdor
