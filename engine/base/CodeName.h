#pragma once
#include <string>
#include <typeinfo>

namespace Orbis {

/// The name that a type has in the source, with its namespaces: for logs and messages. Data takes names from descriptions.
std::string CodeNameOf(const std::type_info& id);

/// The same without namespaces and template arguments.
std::string ShortCodeNameOf(const std::type_info& id);

} // namespace Orbis
