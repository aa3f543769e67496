#pragma once
#include <algorithm>
#include <array>
#include <cstdint>

namespace Kwex::Realtime {

/// The last reliable ids that came from one peer, by which a double is known.
class ReceivedIds {
public:
    static constexpr std::size_t MaxCount = 300;

    /// False for a double, which stays as old as it was.
    bool Add(std::uint32_t id)
    {
        const auto end = Ids.begin() + static_cast<std::ptrdiff_t>(std::min(Added, MaxCount));
        if (std::find(Ids.begin(), end, id) != end)
            return false;
        Ids[Added++ % MaxCount] = id;
        return true;
    }

    void Clear() { Added = 0; }

private:
    std::array<std::uint32_t, MaxCount> Ids{}; // a ring: so few are searched sooner than hashed
    std::size_t Added = 0;
};

} // namespace Kwex::Realtime
