#pragma once
#include "framework/services/IBaseApplicationService.h"

#include <atomic>
#include <memory>
#include <vector>

namespace Kwex::Tamber {

/// Who wants to hear of pause and resume, and the keys that keep them from hearing it.
class PauseListeners {
public:
    /// A listener that is there already is an error in the log, and is then called twice.
    void Register(Ref<IPauseListener> listener);
    void Unregister(const Ref<IPauseListener>& listener);
    void Clear() { Listeners.clear(); }

    [[nodiscard]] Ref<ISkipPauseKey> Skip(std::source_location caller);
    void SkipOnce(std::source_location caller) { SkipOnceKeys.push_back(Skip(caller)); }
    void ReleaseSkipOnceKeys();
    bool AreSkipped() const { return *HeldKeys > 0; }

    /// Starts them all in the order of their registration, and adds their tasks to `started`. A destroyed component is passed over.
    void Tell(bool isPaused, std::vector<Task<>>& started) const;

    ~PauseListeners() { ReleaseSkipOnceKeys(); }

private:
    std::vector<Ref<IPauseListener>> Listeners;
    std::vector<Ref<ISkipPauseKey>> SkipOnceKeys;
    std::shared_ptr<std::atomic<int>> HeldKeys = std::make_shared<std::atomic<int>>(0); // a key may outlive this
};

} // namespace Kwex::Tamber
