#pragma once
#include "engine/base/Console.h"

#include <utility>

namespace Orbis {

/// Runs its action however the scope is left, also where a waiting coroutine is freed. What the action throws is reported.
template <class Action>
class Finally {
public:
    explicit Finally(Action action) : Last(std::move(action)) {}
    Finally(const Finally&) = delete;
    ~Finally() { Guard(Last); }

private:
    Action Last;
};

} // namespace Orbis
