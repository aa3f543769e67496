/*
 * Declares the one call that enters the widget classes in a registry.
 */
#pragma once

namespace Orbis {

class TypeRegistry;

void AddWidgetTypes(TypeRegistry& types);

} // namespace Orbis
