#include "engine/physics/Touches.h"

#include "engine/base/Console.h"
#include "engine/objects/SceneObject.h"

#include <algorithm>

namespace Orbis {

void Touches::BeginStep()
{
    std::swap(Now, Before);
    std::swap(Leaving, Left);
    Now.clear();
    Points.clear();
    MirroredPoints.clear();
}

void Touches::Add(Collider& first, Collider& second, bool isTrigger)
{
    const auto [low, high] = std::minmax(first.Serial, second.Serial);
    Now.push_back({std::uint64_t(low) << 32 | high, &first, &second, isTrigger, static_cast<std::uint32_t>(Points.size()), 0});
}

void Touches::AddPoint(const ContactPoint& point)
{
    Points.push_back(point);
    MirroredPoints.push_back({point.Point, -point.Normal, point.Depth});
    Now.back().PointCount++;
}

/// Exits come first: who steps from one volume into the next must end up in that one.
void Touches::Deliver()
{
    std::sort(Now.begin(), Now.end());
    const auto has = [](const std::vector<Pair>& list, auto& next, const Pair& pair) {
        while (next != list.end() && *next < pair)
            ++next;
        return next != list.end() && !(pair < *next);
    };
    auto next = Now.cbegin();
    for (const Pair& pair : Before)
        if (!has(Now, next, pair))
            TellBoth(pair, pair.IsTrigger ? &Component::OnTriggerExit : &Component::OnContactExit, true);
    next = Before.cbegin();
    for (Pair& pair : Now) {
        if (!has(Before, next, pair)) {
            if (!pair.First->IsAlive() || !pair.Second->IsAlive()) { // by an earlier handler: no enter, and so no exit
                pair.First = nullptr;
                continue;
            }
            TellBoth(pair, pair.IsTrigger ? &Component::OnTriggerEnter : &Component::OnContactEnter, false);
        }
        if (pair.First->IsAlive() && pair.Second->IsAlive())
            TellBoth(pair, pair.IsTrigger ? &Component::OnTriggerStay : &Component::OnContactStay, false);
    }
    std::erase_if(Now, [](const Pair& pair) { return !pair.First; });
    Left.clear();
}

void Touches::TellBoth(const Pair& pair, Callback callback, bool isExit)
{
    const auto pointsIn = [&](const std::vector<ContactPoint>& all) {
        return isExit ? std::span<const ContactPoint>() : std::span(all).subspan(pair.FirstPoint, pair.PointCount);
    };
    Tell({*pair.First, *pair.Second, pair.Second->AttachedBody(), pointsIn(Points)}, callback, isExit);
    Tell({*pair.Second, *pair.First, pair.First->AttachedBody(), pointsIn(MirroredPoints)}, callback, isExit);
}

void Touches::Tell(const Touch& touch, Callback callback, bool isExit)
{
    if (!touch.Own.IsAlive())
        return;
    const auto tellAll = [&](const SceneObject& object) {
        for (std::size_t i = 0; i < object.Components().size(); i++) { // one may add another
            Component& component = *object.Components()[i];
            if (component.IsAlive() && (isExit ? component.Enabled && component.Created : component.Running))
                Guard([&] { (component.*callback)(touch); });
        }
    };
    const Body* const body = touch.Own.AttachedBody();
    const SceneObject *const own = &touch.Own.Owner(), *const above = body ? &body->Owner() : own;
    tellAll(*own);
    if (above != own)
        tellAll(*above);
}

} // namespace Orbis
