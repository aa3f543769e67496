/*
 * Changes the sorting of objects so that they draw above an overlay, and keeps for each a closure
 * that reverts it. HighlightObjects compares the wanted set with the lifted one: it undoes what
 * has dropped out, leaves what stays and lifts what is new. Hidden objects are kept in a list of
 * their own, which grows until ShowHiddenObjects empties it.
 */
#include "game/screens/onboarding/flows/ObjectsVisibilityController.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void ObjectsVisibilityController::HighlightObjects(std::span<const HighlightObject> objects)
{
    std::erase_if(Highlights, [objects](const Highlight& old) {
        const bool ends = std::ranges::find(objects, old.Object, &HighlightObject::Object) == objects.end();
        // An object destroyed in the meantime has nothing left to restore, so its entry is just
        // dropped.
        if (ends && old.Object)
            old.Undo();
        return ends;
    });
    // Looks at Highlights afresh for each entry, so an object listed twice is lifted once, with
    // its first modifier.
    for (const auto& [object, modifier] : objects)
        if (std::ranges::find(Highlights, object, &Highlight::Object) == Highlights.end())
            Highlights.push_back(
                {object, object->Find<Rectangle>() ? LiftOnScreen(*object, modifier) : LiftInWorld(*object, modifier)});
}

std::function<void()> ObjectsVisibilityController::LiftOnScreen(SceneObject& object, int modifier) const
{
    const bool isAdded = !object.Find<Canvas>();
    const ObjectRef<Canvas> canvas = object.FindOrAdd<Canvas>();
    const ObjectRef<Raycaster> addedRaycaster = isAdded ? ObjectRef(object.Add<Raycaster>()) : nullptr;
    const auto sort = [canvas](bool overrides, Sorting sorting) {
        canvas->SetOverrideSorting(overrides);
        canvas->SetSortingLayer(sorting.Layer);
        canvas->SetSortingOrder(sorting.Order);
    };
    // Read before sort() overwrites them, for the undo of a canvas that was already there.
    const Sorting before{canvas->GetSortingLayer(), canvas->SortingOrder()};
    const bool overrode = canvas->OverridesSorting();
    // Adding the old order keeps lifted objects in their order among themselves. With the overlay
    // at 10, Above.Order is 11, and a canvas at 2 with modifier 1 comes to 14.
    sort(true, {Above.Layer, Above.Order + before.Order + modifier});
    if (!isAdded)
        return [=] { sort(overrode, before); };
    return [=] {
        addedRaycaster->DestroyNow();
        canvas->DestroyNow();
    };
}

std::function<void()> ObjectsVisibilityController::LiftInWorld(SceneObject& object, int modifier) const
{
    const bool isAdded = !object.Find<SortingGroup>();
    const ObjectRef<SortingGroup> group = object.FindOrAdd<SortingGroup>();
    // The exchange sets the new layer and yields the old one. The order is read here, before the
    // next line raises it.
    const Sorting before{std::exchange(group->SortingLayer, Above.Layer), group->SortingOrder};
    group->SortingOrder += Above.Order + modifier;
    if (isAdded)
        return [group] { group->DestroyNow(); };
    return [group, before] {
        group->SortingLayer = before.Layer;
        group->SortingOrder = before.Order;
    };
}

void ObjectsVisibilityController::HideObjects(std::span<const ObjectRef<SceneObject>> objects)
{
    for (const ObjectRef<SceneObject>& object : objects) {
        object->SetActive(false);
        HiddenObjects.push_back(object);
    }
}

void ObjectsVisibilityController::ShowHiddenObjects()
{
    // The list is emptied first, so a second call does nothing.
    for (const ObjectRef<SceneObject>& object : std::exchange(HiddenObjects, {}))
        if (object)
            object->SetActive(true);
}

} // namespace Kwex::Valdor
