/*
 * Turns the compiler's type names into readable ones.
 */
#include "engine/base/CodeName.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>

namespace Orbis {

std::string CodeNameOf(const std::type_info& id)
{
    const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(id.name(), nullptr, nullptr, nullptr), &std::free);
    return name ? name.get() : id.name();
}

std::string ShortCodeNameOf(const std::type_info& id)
{
    std::string name = CodeNameOf(id);
    // Template arguments go first, as they may hold colons: "A::List<B::C>" becomes "A::List",
    // then "List".
    name = name.substr(0, name.find('<'));
    return name.substr(name.rfind(':') + 1);
}

} // namespace Orbis
