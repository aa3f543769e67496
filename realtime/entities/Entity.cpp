/*
 * Lists an entity's components and throws the errors that the inline look-ups of the header leave
 * to it.
 */
#include "realtime/entities/Entity.h"

#include "engine/base/CodeName.h"
#include "realtime/entities/BaseComponent.h"

#include <fmt/format.h>

namespace Kwex::Realtime {

std::vector<Ref<BaseComponent>> Entity::GetComponents() const
{
    if (!IsAlive())
        ThrowDestroyed();
    std::vector<Ref<BaseComponent>> components;
    // Slots are indexed by class number, so a class that the entity lacks may leave a null between
    // others: {a, null, b} gives {a, b}.
    for (BaseComponent* const component : Components)
        if (component)
            components.emplace_back(component);
    return components;
}

void Entity::ThrowDestroyed() const
{
    throw Orbis::NotFoundError(fmt::format("The entity {} has been destroyed.", Number));
}

void Entity::ThrowLacks(const std::type_info& type) const
{
    throw Orbis::NotFoundError(fmt::format("Componente {} não encontrado na entidade {}", Orbis::CodeNameOf(type), Number));
}

} // namespace Kwex::Realtime
