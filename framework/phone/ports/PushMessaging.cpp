/*
 * Simulates push messages, which pass through an inbox to their receiver.
 */
#include "framework/phone/ports/PushMessaging.h"

#include "engine/tasks/Tasks.h"

namespace Kwex::Tamber {

Task<std::string> SimulatedPushMessaging::GetToken()
{
    co_await NextPost();
    // Thrown after the wait, so the refusal reaches whoever awaits the task.
    if (RefusesToken)
        throw InvalidOperationError("The messaging service gave no token.");
    co_return MessagingToken;
}

Subscription SimulatedPushMessaging::Receive(std::function<void(const PushMessage&)> receiver)
{
    return Messages->Receive(std::move(receiver));
}

void SimulatedPushMessaging::Push(std::map<std::string, std::string> data, bool isOpened)
{
    // Counts from one: the first message is "push-1", the next "push-2".
    const std::string id = "push-" + std::to_string(++Pushed);
    Note((isOpened ? "open " : "receive ") + id);
    Messages->Add({id, std::move(data), isOpened});
}

} // namespace Kwex::Tamber
