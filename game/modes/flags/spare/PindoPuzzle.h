#pragma once
#include "engine/base/Shared.h"
#include "game/Valdor.h"

#include <string>

namespace Kwex::Valdor {

/// A category of the word game as it is played by itself, where others may type at the same time.
class PindoPuzzle final : public Shared {
public:
    PindoPuzzle(int categoryIndex, std::string categoryName) : CategoryIndex(categoryIndex), CategoryName(std::move(categoryName))
    {
    }

    void UpdateData(int categoryIndex, std::string categoryName, bool correctlyAnswered, std::string answer,
        bool isClientPlayerAnswered, int numOfPlayersTyping);

    int CategoryIndex;
    std::string CategoryName;
    bool CorrectlyAnswered = false;
    std::string Answer;
    bool IsClientPlayerAnswered = false;
    int NumOfPlayersTyping = 0; ///< the local player too
};

} // namespace Kwex::Valdor
