#include "engine/graphics/ShaderWord.h"

#include <map>
#include <mutex>

namespace Orbis {

ShaderWord::ShaderWord(std::string_view name)
{
    static std::mutex guard;
    static std::map<std::string, int, std::less<>> numbers;
    const std::lock_guard lock(guard);
    const auto known = numbers.find(name);
    Value = (known != numbers.end() ? known : numbers.emplace(name, int(numbers.size())).first)->second;
}

} // namespace Orbis
