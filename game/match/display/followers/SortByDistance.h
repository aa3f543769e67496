#pragma once
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

#include <algorithm>

namespace Kwex::Valdor {

/// Orders siblings so that the nearest is drawn last. `follower(entry)` leads to what has the distance; those that are gone
/// leave the list.
template <class Entry, class Projection = std::identity>
void SortByDistance(std::vector<Entry>& entries, Projection follower = {})
{
    std::erase_if(entries, [&](const Entry& entry) { return !std::invoke(follower, entry); });
    std::ranges::sort(entries, std::greater(), [&](const Entry& entry) { return std::invoke(follower, entry)->GetDistance(); });
    int place = 0;
    for (const Entry& entry : entries) {
        SceneObject& object = std::invoke(follower, entry)->Owner();
        if (object.SiblingIndex() != place)
            object.SetSiblingIndex(place);
        place++;
    }
}

} // namespace Kwex::Valdor
