#pragma once
#include "engine/base/TimeSpan.h"

#include <functional>

// Driving the running engine without a window: frames follow each other as fast as they can be computed.
namespace Orbis {

inline constexpr double HeadlessFrameSeconds = 0.02;

enum class Pace {
    Stepped, // real time only while there is OutsideWork
    Real,    // for what arrives unasked, such as a push from a server
};

/// Steps until the condition holds. False if the limit of the engine's time passes first.
bool StepUntil(const std::function<bool()>& condition, TimeSpan limit, Pace pace = Pace::Stepped);

/// Lets so much time pass, frame by frame.
void StepFor(TimeSpan span);

} // namespace Orbis
