/*
 * Turns a name into its number on construction and back on request.
 */
#include "engine/animation/AnimatorId.h"

#include "engine/base/NameNumbers.h"

namespace Orbis {

AnimatorId::AnimatorId(std::string_view name) : Number(NumberOfName(name)) {}

std::string AnimatorId::Text() const
{
    return NameOfNumber(Number);
}

} // namespace Orbis
