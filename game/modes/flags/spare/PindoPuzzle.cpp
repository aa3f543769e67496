#include "game/modes/flags/spare/PindoPuzzle.h"

namespace Kwex::Valdor {

void PindoPuzzle::UpdateData(int categoryIndex, std::string categoryName, bool correctlyAnswered, std::string answer,
    bool isClientPlayerAnswered, int numOfPlayersTyping)
{
    CategoryIndex = categoryIndex;
    CategoryName = std::move(categoryName);
    CorrectlyAnswered = correctlyAnswered;
    Answer = std::move(answer);
    IsClientPlayerAnswered = isClientPlayerAnswered;
    NumOfPlayersTyping = numOfPlayersTyping;
}

} // namespace Kwex::Valdor
