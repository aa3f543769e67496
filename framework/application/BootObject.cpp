#include "framework/application/BootObject.h"

#include "engine/base/CodeName.h"
#include "framework/logging/Log.h"
#include "framework/services/IService.h"

namespace Kwex::Tamber {

/// Owns nothing of the boot object, so that a run which never ends doesn't keep it.
static Task<CallbackResponse> AnswerOf(Task<CallbackResponse> run)
{
    CallbackResponse failure;
    try {
        co_return co_await run;
    } catch (const CancelledError&) { // such as a request at a reset: nothing to log
    } catch (...) {
        failure.Thrown = std::current_exception();
        Log::E(failure.Thrown);
    }
    co_return failure;
}

Task<CallbackResponse> BootObject::Boot()
{
    Watch.Restart();
    const CallbackResponse response = co_await ExecuteAction();
    Watch.Stop();
    co_return response;
}

Task<CallbackResponse> BootObject::ExecuteAction()
{
    return AnswerOf(Step.Run());
}

std::string BootObject::NameOfBootable(const Shared& owner)
{
    if (!dynamic_cast<const IBootable*>(&owner))
        throw InvalidOperationError(CodeNameOf(typeid(owner)) + " nao eh um IBootable");
    return ShortCodeNameOf(typeid(owner));
}

/// Compilers spell the template argument at the end: "... [Method = &Kwex::Valdor::ITextService::LoadStrings]".
std::string BootObject::MethodNameIn(std::string_view signature)
{
    signature = signature.substr(0, signature.rfind(']'));
    return std::string(signature.substr(signature.rfind(':') + 1));
}

Task<CallbackResponse> ParallelizedBootObject::ExecuteAction()
{
    if (!LatestRun) {
        LatestRun = BootObject::ExecuteAction();
        co_return CallbackResponse::Success();
    }
    if (LatestRun->IsDone() && LatestRun->Result().Fail() && !LatestRun->Result().IsHandledCentrally)
        LatestRun = BootObject::ExecuteAction();
    co_return co_await *LatestRun;
}

} // namespace Kwex::Tamber
