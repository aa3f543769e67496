#include "engine/animation/AnimatorId.h"

#include <algorithm>
#include <mutex>
#include <vector>

namespace Orbis {

namespace {

struct Names {
    std::mutex Lock;
    std::vector<std::string> ByNumber;
};

Names& KnownNames()
{
    static Names names;
    return names;
}

} // namespace

AnimatorId::AnimatorId(std::string_view name)
{
    auto& [lock, names] = KnownNames();
    const std::lock_guard guard(lock);
    Number = static_cast<std::size_t>(std::ranges::find(names, name) - names.begin());
    if (Number == names.size())
        names.emplace_back(name);
}

std::string AnimatorId::Text() const
{
    auto& [lock, names] = KnownNames();
    const std::lock_guard guard(lock);
    return names[Number];
}

} // namespace Orbis
