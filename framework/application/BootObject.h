#pragma once
#include "engine/tasks/Task.h"
#include "framework/application/Stopwatch.h"
#include "framework/services/CallbackResponse.h"

#include <functional>
#include <source_location>
#include <string>

namespace Kwex::Tamber {

enum class BootState { Unknown, Launch, PreConsent, PosConsent };

/// One step of the boot: a method of a bootable service or manager.
class BootObject : public Shared {
public:
    struct Work {
        /// Binds a method that answers nothing, a Task<>, or a task of any response. Only the last kind fails without throwing.
        template <auto Method, class Owner>
        static Work Of(Ref<Owner> owner);

        std::string Name; // of the owner's class
        std::string Method;
        std::function<Task<CallbackResponse>()> Run;
    };

    explicit BootObject(Work work) : Step(std::move(work)) {}

    const std::string& Name() const { return Step.Name; }
    const std::string& Method() const { return Step.Method; }

    /// Of the latest Boot only.
    TimeSpan TimeToComplete() const { return Watch.Elapsed(); }

    /// What the method throws is logged, and answered as a failure without a support code.
    Task<CallbackResponse> Boot();

protected:
    virtual Task<CallbackResponse> ExecuteAction();

private:
    static std::string NameOfBootable(const Shared& owner);
    static std::string MethodNameIn(std::string_view signature);

    template <auto Method>
    static const char* SignatureWith()
    {
        return std::source_location::current().function_name();
    }

    Work Step;
    Stopwatch Watch;
};

/// Stands twice in the list: the first Boot only starts the method, later ones wait for it, and start it anew if it has failed.
class ParallelizedBootObject final : public BootObject {
public:
    using BootObject::BootObject;

private:
    Task<CallbackResponse> ExecuteAction() override;

    std::optional<Task<CallbackResponse>> LatestRun;
};

/// Hears of each attempt at a step. The boot waits for it.
class IBootListener {
public:
    virtual ~IBootListener() = default;
    virtual Task<> OnBootableStarted(Ref<BootObject> bootObject, BootState bootState) = 0;
    virtual Task<> OnBootableCompleted(Ref<BootObject> bootObject, BootState bootState, bool success) = 0;
};

template <auto Method, class Owner>
BootObject::Work BootObject::Work::Of(Ref<Owner> owner)
{
    constexpr auto run = [](Ref<Owner> target) -> Task<CallbackResponse> {
        using Answer = std::invoke_result_t<decltype(Method), Owner&>;
        if constexpr (std::is_void_v<Answer>)
            std::invoke(Method, *target);
        else if constexpr (std::is_same_v<Answer, Task<>>)
            co_await std::invoke(Method, *target);
        else
            co_return co_await std::invoke(Method, *target);
        co_return CallbackResponse::Success();
    };
    return {NameOfBootable(dynamic_cast<const Shared&>(*owner)), MethodNameIn(SignatureWith<Method>()),
        [owner, run] { return run(owner); }};
}

} // namespace Kwex::Tamber
