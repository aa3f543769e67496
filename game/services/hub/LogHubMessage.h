#pragma once
#include "engine/base/Records.h"
#include "framework/logging/Log.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

/// The line that a received message gets before it is handled: `Party Update: "{...}".`
template <class Message>
void LogHubMessage(const auto* owner, std::string_view label, const Message& message,
    const Tamber::Log::Place& place = Tamber::Log::Place::current())
{
    Tamber::Log::I(owner, fmt::format("{} \"{}\".", label, Orbis::WriteRecord(message)), place);
}

} // namespace Kwex::Valdor
