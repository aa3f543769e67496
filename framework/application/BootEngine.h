#pragma once
#include "framework/application/BootObject.h"

#include <array>
#include <vector>

namespace Kwex::Tamber {

/// Runs the steps of the three phases in order, each again and again until it succeeds.
class BootEngine final : public Shared {
public:
    /// Ends when the failed step may run again.
    using ErrorHandler = std::function<Task<>(CallbackResponse, BootState)>;

    explicit BootEngine(ErrorHandler onError) : OnError(std::move(onError)) {}

    void Add(BootState phase, Ref<BootObject> step) { StepsOf(phase).push_back(std::move(step)); }

    /// The step runs a second time at the end of PosConsent.
    void JoinAtTheEnd(Ref<BootObject> step) { Parallelized.push_back(std::move(step)); }

    /// PosConsent grows by the joined steps when it begins.
    int Size(BootState phase) const { return static_cast<int>(Phases[IndexOf(phase)].size()); }

    /// Ends as cancelled once Stop was called. After a failure that the application answers itself, it waits for that.
    Task<> Run(BootState phase, Ref<IBootListener> listener);

    /// Without the time between PreConsent and PosConsent, which the player spends on the consent screen.
    TimeSpan TotalBootTime() const { return TotalTime.Elapsed(); }

    /// The application goes: lets go of the steps and their owners.
    void Stop();

private:
    using Steps = std::vector<Ref<BootObject>>;

    static std::size_t IndexOf(BootState phase);
    Steps& StepsOf(BootState phase) { return Phases[IndexOf(phase)]; }
    Task<bool> Attempt(Ref<BootObject> step, BootState phase, Ref<IBootListener> listener);
    void ThrowIfStopped() const;
    void LogTimes() const;

    ErrorHandler OnError;
    std::array<Steps, 3> Phases;
    Steps Parallelized;
    Steps AllBootObjects; // each once
    Stopwatch TotalTime;
    TaskSource<> Stopped;
};

} // namespace Kwex::Tamber
