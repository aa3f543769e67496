#pragma once
#include "engine/physics/Touch.h"

#include <vector>

namespace Orbis {

/// Turns "these two touch now" into enter, stay and exit, by comparing one step's list with the last.
class Touches {
public:
    void BeginStep();
    void Add(Collider& first, Collider& second, bool isTrigger);

    /// To the pair that was added last. The normal points to its first collider.
    void AddPoint(const ContactPoint& point);

    /// The list is finished by now, so that handlers may destroy, move and switch anything.
    void Deliver();

    /// Keeps a collider that has stopped running readable until its exits are out.
    void Keep(Collider& collider) { Leaving.emplace_back(&collider); }

    void Clear() { *this = {}; }

private:
    struct Pair {
        std::uint64_t Key;
        Collider* First;
        Collider* Second;
        bool IsTrigger;
        std::uint32_t FirstPoint;
        std::uint32_t PointCount;

        bool operator<(const Pair& other) const { return std::tie(Key, IsTrigger) < std::tie(other.Key, other.IsTrigger); }
    };
    using Callback = void (Component::*)(const Touch&);

    void TellBoth(const Pair& pair, Callback callback, bool isExit);
    static void Tell(const Touch& touch, Callback callback, bool isExit);

    std::vector<Pair> Now;
    std::vector<Pair> Before;
    std::vector<ContactPoint> Points;
    std::vector<ContactPoint> MirroredPoints; // the same, as the second collider sees them
    std::vector<Ref<Collider>> Leaving;
    std::vector<Ref<Collider>> Left;
};

} // namespace Orbis
