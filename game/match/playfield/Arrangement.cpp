/*
 * Rearranges the direct children of a scene group: it centres the group on them, puts them in
 * order by name or by x, or hangs the ends of their links below them. Both sorts go through
 * SortChildren and differ only in the comparison.
 */
#include "game/match/playfield/Arrangement.h"

#include "engine/navigation/NavigationLink.h"
#include "framework/utilities/CultureInfo.h"

#include <algorithm>

namespace Kwex::Valdor::Arrangement {

template <class IsBefore>
static void SortChildren(SceneObject& group, IsBefore isBefore)
{
    std::vector<ObjectRef<SceneObject>> children = group.Children();
    std::ranges::sort(children, [&](const auto& a, const auto& b) { return isBefore(*a, *b); });
    // Sending each child to the end in sorted order leaves them sorted. From C, A, B the steps
    // give C, B, A, then C, A, B, then A, B, C.
    for (const ObjectRef<SceneObject>& child : children)
        child->SetAsLastSibling();
}

void SetParentOnCenter(SceneObject& group)
{
    // Without children the average below would divide by zero.
    if (group.ChildCount() == 0)
        return;
    Vector3 sum{0};
    for (const ObjectRef<SceneObject>& child : group.Children())
        sum += child->Position();
    const Vector3 shift = sum / float(group.ChildCount()) - group.Position();

    // The children move along with the group, so each is then moved back by the same shift. With
    // the group at x 0 and children at 2 and 4, the shift is 3: the group goes to 3, the children
    // to 5 and 7 and back to 2 and 4.
    group.SetPosition(group.Position() + shift);
    for (const ObjectRef<SceneObject>& child : group.Children())
        child->SetPosition(child->Position() - shift);
}

void SortByName(SceneObject& group)
{
    const CultureInfo culture;
    SortChildren(group, [&](const SceneObject& a, const SceneObject& b) { return culture.Compare(a.Name, b.Name) < 0; });
}

void SortByPosition(SceneObject& group)
{
    SortChildren(group, [](const SceneObject& a, const SceneObject& b) { return a.Position().x < b.Position().x; });
}

void SetLinkTargetIntoParent(SceneObject& group)
{
    for (const ObjectRef<SceneObject>& child : group.Children())
        if (const ObjectRef<NavigationLink> link = child->Find<NavigationLink>(); link && link->End)
            link->End->SetParent(&*child, Keep::WorldPlace);
}

} // namespace Kwex::Valdor::Arrangement
