/*
 * Ties each field of RoundOptions to its word on the command line through the type's description,
 * so a new option needs a line here as well as a field with its default.
 */
#include "game/application/round/RoundOptions.h"

namespace Kwex::Valdor {

void RoundOptions::Describe(TypeBuilder<RoundOptions>& type)
{
    type.Name("Kwex.Valdor.RoundOptions");
    type.Member("--no-tutorials", &RoundOptions::NoTutorials);
    type.Member("--tools", &RoundOptions::Tools);
    type.Member("--unattended", &RoundOptions::Unattended);
    type.Member("--round", &RoundOptions::Round);
    type.Member("--seed", &RoundOptions::Seed);
    type.Member("--players", &RoundOptions::Players);
    type.Member("--places", &RoundOptions::Places);
    type.Member("--people", &RoundOptions::People);
}

} // namespace Kwex::Valdor
