#pragma once
#include "engine/tasks/Task.h"
#include "framework/Tamber.h"

#include <optional>

namespace Kwex::Tamber {

struct ConsentChoice {
    bool Personalises = false;
    bool Measures = false;
};

/// Shows the consent platform's form, whose options begin as given. Nothing where it goes unanswered, as at a reset.
Task<std::optional<ConsentChoice>> AskForConsent(ConsentChoice former, bool beginsWithOptions);

} // namespace Kwex::Tamber
