#include "engine/objects/Listener.h"

#include "engine/base/Console.h"
#include "engine/objects/SceneObject.h"

#include <fmt/format.h>

namespace Orbis {

static constexpr std::string_view SetActiveMethod = "SetActive";

void Listener::AnyValue::Describe(TypeBuilder<AnyValue>& type)
{
    type.Name("Orbis.AnyValue");
    type.ShortForm([](const Authored& text) { return AnyValue{text}; });
}

void Listener::Describe(TypeBuilder<Listener>& type)
{
    type.Name("Orbis.Listener");
    type.Required("Target", &Listener::Target);
    type.Required("Method", &Listener::Method);
    type.Member("Argument", &Listener::Argument);
}

static Component& FindWithMethod(const SceneObject& object, const std::string& method)
{
    for (const Ref<Component>& component : object.Components())
        if (component->IsAlive() && component->Description().FindMethod(method))
            return *component;
    throw NotFoundError(fmt::format("No component of \"{}\" describes a method {}.", object.Path(), method));
}

void Listener::Call() const
{
    if (!Target)
        return;
    if (Method == SetActiveMethod)
        return Target->SetActive(!Argument.Text || Argument.Text->Flag());
    Component& component = FindWithMethod(*Target, Method);
    const TypeMethod& method = *component.Description().FindMethod(Method);
    method.Call(component.As(*method.DeclaredBy), Argument.Text ? &*Argument.Text : nullptr);
}

void Listener::Check() const
{
    if (Target && Method != SetActiveMethod)
        FindWithMethod(*Target, Method);
}

void CallListeners(std::vector<Listener> listeners)
{
    for (const Listener& listener : listeners)
        Guard([&] { listener.Call(); });
}

} // namespace Orbis
