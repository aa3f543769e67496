#pragma once
#include "game/domain/match/RoundResult.h"

#include <array>

namespace Kwex::Valdor {

/// A round's outcome among strangers, each with a look of their own. The power is 100 plus the player's number.
inline Ref<RoundResult> SampleRound(int qualified, int eliminated)
{
    static constexpr std::array Names{"Tomás", "Ida", "Zoë", "Maximiliane", "Kai", "Noor", "Björn", "Rafa", "Yuki", "Olu", "Wren",
        "Bo", "Sami", "Edda", "Juno", "Teo"};
    constexpr int Skins = 22;
    constexpr int Colours = 9;
    const auto round = MakeRef<RoundResult>();
    for (int number = 0; number < qualified + eliminated; number++)
        (number < qualified ? round->Qualified : round->Eliminated)
            .push_back(MakeRef<RoundResultPlayer>(
                Guid::New(), Names[number % Names.size()], 100 + number, (number + 3) % Skins, number % Colours));
    return round;
}

} // namespace Kwex::Valdor
