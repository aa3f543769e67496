/*
 * Turns the components of one entity into names and texts. Each update starts from an empty list,
 * asks DescriptionOf for the type of each component, reads the described members through untyped
 * pointers and lets PropertyText write them out.
 */
#include "game/debug/round/entities/DebugEntityDataController.h"

#include "engine/objects/SceneObject.h"
#include "engine/program/Inspector.h"
#include "game/debug/round/entities/EcsDescriptions.h"
#include "game/session/components/PlayerComponents.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace {

// Calls itself for the items of lists and maps. A list of the texts a and b becomes "a"; "b"; with
// the quotes and the last separator kept.
std::string PropertyText(const Type& type, const void* value)
{
    std::string text;
    switch (type.Kind) {
    case TypeKind::Text:
        return *static_cast<const std::string*>(value);
    case TypeKind::List:
        // At takes a pointer that isn't const, hence the cast. The value is only read here.
        for (std::size_t i = 0; i < type.Count(value); i++)
            text += fmt::format("\"{}\"; ", PropertyText(type.Element(), type.At(const_cast<void*>(value), i)));
        return text;
    case TypeKind::Map:
        // Unlike list items, keys and values get no quotes of their own: a with b gives "Key": a,
        // "Value": b; and a line break.
        type.ForEach(value, [&](const void* key, const void* item) {
            text += fmt::format(
                "\"Key\": {}, \"Value\": {}; \n", PropertyText(type.Key(), key), PropertyText(type.Element(), item));
        });
        return text;
    case TypeKind::Record:
        // A record without a target gives an empty text and doesn't reach Inspect.
        return type.GetTarget(value) ? Inspect(type, value) : "";
    default:
        return Inspect(type, value);
    }
}

} // namespace

void DebugProperty::Describe(TypeBuilder<DebugProperty>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugProperty");
    type.Member("Key", &DebugProperty::Key);
    type.Member("Value", &DebugProperty::Value);
}

void DebugComponent::Describe(TypeBuilder<DebugComponent>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugComponent");
    type.Member("Name", &DebugComponent::Name);
    type.Member("Properties", &DebugComponent::Properties);
}

void DebugEntityDataController::Describe(TypeBuilder<DebugEntityDataController>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugEntityDataController");
    type.Base<Component>();
    type.Member("DebugComponents", &DebugEntityDataController::DebugComponents);
}
LIST_TYPE(DebugEntityDataController);

void DebugEntityDataController::DebugUpdateComponents()
{
    DebugComponents.clear();
    // Objects of other entities keep the name Entity_ and id that DebugEcsManager gave them. An
    // entity with a Player is expected to have a ServerId too.
    if (Mirrored->HasComponent<Ecs::Player>())
        Owner().Name = fmt::format("Player_{}", Mirrored->GetComponent<Ecs::ServerId>().Value);
    for (const Ref<BaseComponent>& component : Mirrored->GetComponents()) {
        const Type& type = DescriptionOf(*component);
        DebugComponent& listed = DebugComponents.emplace_back(DebugComponent{std::string(type.Name), {}});
        // The cast to void* gives the address of the whole component, which is where its described
        // members are counted from; the address of the BaseComponent part may differ. A type
        // without members leaves the component listed by name alone.
        for (const TypeMember& member : type.Members)
            listed.Properties.push_back(
                {std::string(member.Name), PropertyText(member.ValueType(), member.In(dynamic_cast<void*>(component.Get())))});
    }
}

} // namespace Kwex::Valdor
