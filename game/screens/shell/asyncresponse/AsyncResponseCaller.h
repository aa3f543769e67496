#pragma once
#include "engine/tasks/Task.h"
#include "framework/services/CallbackResponse.h"
#include "game/Valdor.h"

#include <functional>
#include <optional>

namespace Kwex::Valdor {

struct AsyncResponseOptions {
    bool CanClose = true;       // the player may give up on a failed call
    bool HasContactUs = false;  // the error offers to write to support
    bool ShowErrorModal = true; // otherwise a failed response comes back at once
};

/// Calls a service for a screen that must not be used meanwhile: touches are blocked at once, the loading indicator comes if it
/// takes long, and a failure offers to try again.
///
///     const auto response = co_await AsyncResponseCaller::Call([shop, id] { return shop->Buy(id); }, {.HasContactUs = true});
class AsyncResponseCaller {
public:
    /// Gives the last response, ok or not, when the overlays have closed; throws what the call threw. Fails during a transition.
    template <class Function, class Answer = std::invoke_result_t<Function>>
    static Answer Call(Function serviceCall, AsyncResponseOptions options = {})
    {
        std::optional<Answer> latest;
        const ServiceCall attempt = [&] { return Plain(latest.emplace(serviceCall())); };
        co_await CallBehindOverlay(attempt, options);
        co_return latest.value().Result();
    }

private:
    using ServiceCall = std::function<Task<CallbackResponse>()>;

    template <std::derived_from<CallbackResponse> Response>
    static Task<CallbackResponse> Plain(Task<Response> call)
    {
        co_return co_await call;
    }

    static Task<> CallBehindOverlay(ServiceCall serviceCall, AsyncResponseOptions options);
};

} // namespace Kwex::Valdor
