#include "engine/objects/LifeKey.h"

namespace Orbis {

LifeKey LifeKey::Create(Object* target)
{
    if (Free.empty()) {
        Free.push_back(static_cast<std::uint32_t>(Slots.size()));
        Slots.push_back({2, nullptr});
    }
    LifeKey key;
    key.Slot = Free.back();
    Free.pop_back();
    Slots[key.Slot].Target = target;
    key.Number = Slots[key.Slot].Number;
    return key;
}

void LifeKey::Release() const
{
    Slots[Slot] = {Number + 2, nullptr};
    Free.push_back(Slot);
}

} // namespace Orbis
