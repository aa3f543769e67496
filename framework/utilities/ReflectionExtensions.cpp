/*
 * Checks the methods registered for an object's actual class against a list of names and throws at
 * the first match.
 */
#include "framework/utilities/ReflectionExtensions.h"

#include "engine/base/Checked.h"
#include "engine/base/Records.h"
#include "engine/host/Engine.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

void ReflectionExtensions::AssertForbiddenMethods(const Shared& object, const Type& base, const std::vector<std::string>& names)
{
    const Type& type = ActualType(typeid(object), base, &Engine::Current().Types);
    // Methods declared by the base or its own ancestors pass, as base.Is holds for them.
    for (const TypeMethod& method : type.Methods)
        if (!base.Is(*method.DeclaredBy) && Contains(names, method.Name))
            throw InvalidOperationError(
                fmt::format("A classe '{}' não pode ter um método com o nome '{}'", type.Name, method.Name));
}

} // namespace Kwex::Tamber
