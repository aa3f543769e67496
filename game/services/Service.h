#pragma once
#include "engine/tasks/Task.h"
#include "framework/services/IService.h"
#include "framework/services/ServiceResponse.h"
#include "game/domain/Record.h"

namespace Kwex::Valdor {

// What the interfaces of the game's services are written in. They are for the main thread. What the backend or the network
// does comes back as a response; an answer that can't be mapped fails the task, and changes nothing.
using Tamber::ServiceResponse;
using Tamber::ServiceResponseOf;

} // namespace Kwex::Valdor
