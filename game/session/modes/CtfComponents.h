#pragma once
#include "game/session/components/ServerComponent.h"

namespace Kwex::Valdor::Ecs {

/// The letter that a player carries.
struct Flag final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::string Value;
};

struct Dizzy final : ServerTag {};
struct Invincible final : ServerTag {};

/// The word categories of the round.
struct PindoCategories final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::vector<std::string> Values;
};

/// How many answers are still open, in the order of the categories.
struct PindoCategoriesRemainingAnswers final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::vector<std::uint8_t> Values;
};

/// The letters that flags may still bear.
struct PindoLettersPool final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::vector<std::string> Pool;
};

} // namespace Kwex::Valdor::Ecs
