#pragma once
#include "engine/base/Errors.h"
#include "game/Valdor.h"

#include <algorithm>
#include <optional>
#include <ranges>
#include <vector>

namespace Kwex::Valdor {

/// A small map whose entries keep their places: in the order of coming, but a newcomer takes the place that was left last.
/// So whoever steps through the players doesn't see the others shift.
template <class Key, class Value>
class SlotMap {
public:
    using Entry = std::pair<Key, Value>;

    /// Throws for a key that it has.
    void Add(Key key, Value value)
    {
        if (Find(key))
            throw ArgumentError("An entry with the same key has already been added.");
        if (Vacated.empty()) {
            Slots.emplace_back(Entry{key, std::move(value)});
            return;
        }
        Slots[Vacated.back()].emplace(key, std::move(value));
        Vacated.pop_back();
    }

    /// Does nothing for a key that it lacks.
    void Remove(const Key& key)
    {
        const auto slot = SlotOf(key);
        if (slot == Slots.end())
            return;
        Vacated.push_back(static_cast<std::size_t>(slot - Slots.begin()));
        Slots[Vacated.back()].reset();
    }

    /// Null for a key that it lacks.
    const Value* Find(const Key& key) const
    {
        const auto slot = SlotOf(key);
        return slot == Slots.end() ? nullptr : &(*slot)->second;
    }

    int Count() const { return static_cast<int>(Slots.size() - Vacated.size()); }

    /// A list of its own, so the map may change while that is walked.
    std::vector<Value> Values() const
    {
        std::vector<Value> values;
        for (const std::optional<Entry>& slot : Slots)
            if (slot)
                values.push_back(slot->second);
        return values;
    }

private:
    auto SlotOf(const Key& key) const
    {
        return std::ranges::find_if(Slots, [&](const std::optional<Entry>& slot) { return slot && slot->first == key; });
    }

    std::vector<std::optional<Entry>> Slots;
    std::vector<std::size_t> Vacated;
};

} // namespace Kwex::Valdor
