/*
 * Spells described values, scene objects and the engine's state as text. Inspect chooses the
 * spelling by the type's kind and comes back to itself through members, items and targets, so a
 * nested value ends up in one string. Scene objects are walked recursively, a line for each object
 * and each of its components, and a component's members are compared with those of a newly made
 * one to leave out what is usual.
 */
#include "engine/program/Inspector.h"

#include "engine/assets/Scenes.h"
#include "engine/base/AssetKey.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/host/Engine.h"

#include <fmt/format.h>

namespace Orbis {

namespace {

/// Without those that equal the usual instance's, if one is given.
std::string InspectMembers(const Type& type, const void* instance, const void* usual = nullptr)
{
    std::vector<std::string> members;
    for (const TypeMember& member : type.Members) {
        const std::string value = Inspect(member.ValueType(), member.In(instance));
        // The spelled texts are compared, not the values, so no type needs a comparison of its
        // own. Numbers that {:g} writes alike count as equal: 0.1 and 0.1000001 both give "0.1".
        if (!usual || value != Inspect(member.ValueType(), member.In(usual)))
            members.push_back(fmt::format("{}: {}", member.Name, value));
    }
    return fmt::format("{{{}}}", Join(members, ", "));
}

std::string InspectItems(const Type& type, const void* value)
{
    const Type& element = type.Element();
    std::vector<std::string> items;
    if (type.Kind == TypeKind::Map) {
        type.ForEach(value, [&](const void* key, const void* item) {
            items.push_back(Inspect(type.Key(), key) + ": " + Inspect(element, item));
        });
    } else if (type.Kind == TypeKind::Vector) {
        // Elements lie side by side within the value, so a type of 12 bytes with elements of 4 is
        // read at offsets 0, 4 and 8.
        for (std::size_t offset = 0; offset < type.Size; offset += element.Size)
            items.push_back(Inspect(element, static_cast<const char*>(value) + offset));
    } else {
        for (std::size_t i = 0; i < type.Count(value); i++)
            items.push_back(Inspect(element, type.At(const_cast<void*>(value), i)));
    }
    // An optional goes through the same loop as a list, but its item is written bare, without
    // brackets.
    if (type.Kind == TypeKind::Optional)
        return items.empty() ? "null" : items.front();
    return fmt::format("[{}]", Join(items, ", "));
}

std::string InspectTarget(const Type& type, const Shared* target)
{
    if (!target)
        return "null";
    // Objects and components are named by their path, not opened up; otherwise two that refer to
    // each other would recurse without end.
    if (const auto* const object = dynamic_cast<const SceneObject*>(target))
        return "-> " + object->Path();
    // IsAlive comes first, as the owner is only asked of a living component.
    if (const auto* const component = dynamic_cast<const Component*>(target))
        return component->IsAlive() ? "-> " + component->Owner().Path() : "null";
    // The registry is asked only if the target is of another class than the declared one, such as
    // a class derived from it.
    const Type* const actual = typeid(*target) == *type.Element().Id ? &type.Element() : Engine::Current().Types.Of(*target);
    // The cast to void gives the start of the whole object, whatever base the pointer came
    // through; the actual type's members are looked up from there.
    return actual ? std::string(actual->ShortName()) + InspectMembers(*actual, dynamic_cast<const void*>(target))
                  : "(not listed)";
}

void InspectTree(const SceneObject& object, std::size_t depth, std::string& text)
{
    const std::string indent(2 * depth, ' ');
    const Vector3 at = object.LocalPosition();
    // An inactive "Lamp" at depth 1 gives "  Lamp (off) at [0, 2, 0]"; at the origin the position
    // is left out.
    text += fmt::format("{}{}{}{}\n", indent, object.Name, object.IsActiveSelf() ? "" : " (off)",
        at == Vector3(0) ? "" : fmt::format(" at [{:g}, {:g}, {:g}]", at.x, at.y, at.z));
    for (const Ref<Component>& component : object.Components()) {
        const Type& type = component->Description();
        // Made anew for each component and freed after its line; it serves only for the
        // comparison.
        const std::unique_ptr<Shared> usual(type.Create());
        const std::string members = InspectMembers(type, dynamic_cast<void*>(component.Get()), dynamic_cast<void*>(usual.get()));
        text += fmt::format("{}  + {} {}\n", indent, type.ShortName(), members);
    }
    for (const Ref<SceneObject>& child : object.ChildrenInPlace())
        InspectTree(*child, depth + 1, text);
}

} // namespace

std::string Inspect(const Type& type, const void* value)
{
    switch (type.Kind) {
    case TypeKind::Bool:
        return *static_cast<const bool*>(value) ? "true" : "false";
    case TypeKind::Integer:
    case TypeKind::Enumeration:
        return type.NameOrNumber(type.GetInteger(value));
    case TypeKind::Number:
        // Number covers both float and double, and only the size tells which of them to read.
        return fmt::format(
            "{:g}", type.Size == sizeof(float) ? *static_cast<const float*>(value) : *static_cast<const double*>(value));
    case TypeKind::Text:
        return Json::Quote(*static_cast<const std::string*>(value));
    case TypeKind::Spelled:
        return type.Spell(value);
    case TypeKind::Class:
        return InspectMembers(type, value);
    case TypeKind::Record:
    case TypeKind::Reference:
        return InspectTarget(type, type.GetTarget(value));
    case TypeKind::Asset:
        return Json::Quote(static_cast<const AssetKey*>(value)->Key);
    default:
        return InspectItems(type, value);
    }
}

std::string Inspect(const SceneObject& object)
{
    std::string text;
    InspectTree(object, 0, text);
    return text;
}

std::string InspectCensus()
{
    Census census = Engine::Current().TakeCensus();
    // A count that is already there stays as it is; the 0 is added only where there is none.
    census.emplace("waiting tasks", 0); // the one to watch, so it never hides
    std::vector<std::string> counts;
    for (const auto& [kind, count] : census)
        counts.push_back(fmt::format("{}: {}", kind, count));
    return Join(counts, ", ");
}

std::string InspectEngine()
{
    std::string text;
    for (const Ref<Scene>& scene : Scenes::Current().Searched()) {
        text += fmt::format("scene {}\n", scene->Name());
        for (const ObjectRef<SceneObject>& object : scene->RootObjects())
            InspectTree(*object, 1, text);
    }
    return text + InspectCensus() + '\n';
}

} // namespace Orbis
