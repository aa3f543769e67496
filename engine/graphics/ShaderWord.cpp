/*
 * Looks the number up once, at construction, so comparing words compares integers.
 */
#include "engine/graphics/ShaderWord.h"

#include "engine/base/NameNumbers.h"

namespace Orbis {

ShaderWord::ShaderWord(std::string_view name) : Value(NumberOfName(name)) {}

} // namespace Orbis
