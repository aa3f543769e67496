/*
 * Finds components by type and objects by path. The component look-ups share Match, which decides
 * whether one component fits and is alive; FindOwn and FindAllOwn apply it to one object, and the
 * others carry it up or down the tree by recursion. Single look-ups stop at the first hit, while
 * the collecting ones append to the caller's list.
 */
#include "engine/base/Checked.h"
#include "engine/base/Text.h"
#include "engine/objects/SceneObject.h"

namespace Orbis {

static inline SceneObject::Found Match(Component& component, const Type& type)
{
    const TypeBase* const known = component.Description().FindBase(type);
    if (!known || !component.IsAlive())
        return {};
    // The cast to void gives the start of the complete object, whichever base the reference names;
    // the base's entry leads from there to the part asked for.
    return {&component, known->In(dynamic_cast<void*>(&component))};
}

SceneObject::Found SceneObject::FindOwn(const Type& type) const
{
    for (const Ref<Component>& component : Parts)
        if (const Found found = Match(*component, type))
            return found;
    return {};
}

SceneObject::Found SceneObject::FindAbove(const Type& type) const
{
    const Found found = FindOwn(type);
    // Climbs by Above and not by Parent, so a scene's hidden object is searched too.
    return found || !Above ? found : Above->FindAbove(type);
}

SceneObject::Found SceneObject::FindBelow(const Type& type, Inactive inactive) const
{
    if (const Found found = FindOwn(type))
        return found;
    // A child that is switched off hides its whole branch. The test is on ActiveSelf, so skipping
    // works in a sleeping tree as well.
    for (const Ref<SceneObject>& child : Below)
        if (child->ActiveSelf || inactive == Inactive::Include)
            if (const Found found = child->FindBelow(type, inactive))
                return found;
    return {};
}

void SceneObject::FindAllOwn(const Type& type, std::vector<Found>& found) const
{
    for (const Ref<Component>& component : Parts)
        if (const Found one = Match(*component, type))
            found.push_back(one);
}

void SceneObject::FindAllBelow(const Type& type, Inactive inactive, std::vector<Found>& found) const
{
    FindAllOwn(type, found);
    for (const Ref<SceneObject>& child : Below)
        if (child->ActiveSelf || inactive == Inactive::Include)
            child->FindAllBelow(type, inactive, found);
}

SceneObject& SceneObject::At(std::string_view path)
{
    if (SceneObject* const found = FindAt(path))
        return *found;
    throw NotFoundError(fmt::format("{} has no object at {}.", Path(), path));
}

SceneObject* SceneObject::FindAt(std::string_view path)
{
    SceneObject* object = this;
    for (const std::string_view name : Split(path, '/')) {
        if (name == "..") {
            // May reach the hidden object, so "../Other" also finds a neighbour among a scene's
            // top objects. Above the topmost it gives null, which ends the walk.
            object = object->Above;
        } else if (name != "." && !name.empty()) {
            // Among children of the same name the first one wins.
            const auto* const found
                = FindFirst(object->Below, [&](const Ref<SceneObject>& child) { return child->Name == name; });
            object = found ? found->Get() : nullptr;
        }
        if (!object)
            break;
    }
    return object;
}

} // namespace Orbis
