#pragma once
#include "game/session/components/ServerComponent.h"

namespace Kwex::Valdor::Ecs {

/// A section of the trivia doors.
struct TrvTrivia final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::string Hint;
    std::vector<std::string> Doors; // four
    std::uint8_t Correct = 0;       // from 1
};

/// A statement of the true-or-false cannons.
struct TrcTrivia final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::string Affirmation;
    std::uint8_t IsCorrect = 0; // 1 where it is true
};

/// A question of the flag-trivia race.
struct CtvTrivia final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::string Affirmation;
    std::vector<std::string> Flags; // two
    std::uint8_t CorrectAnswer = 0; // from 1
};

} // namespace Kwex::Valdor::Ecs
