/*
 * Keeps the listeners for pause and resume, and hands out keys that raise a shared count for as
 * long as they are held. Tell starts the listeners' tasks without awaiting them and doesn't look
 * at that count itself.
 */
#include "framework/application/PauseListeners.h"

#include "engine/base/Checked.h"
#include "framework/logging/Logger.h"
#include "framework/utilities/IsDestroyed.h"
#include "framework/utilities/TextForms.h"

#include <fmt/format.h>

namespace Kwex::Tamber {
namespace {

// Shares ownership of the counter, so a key may outlive the object that issued it.
class SkipPauseKey final : public Shared, public ISkipPauseKey {
public:
    SkipPauseKey(std::shared_ptr<std::atomic<int>> heldKeys, std::source_location caller)
        : HeldKeys(std::move(heldKeys)), Caller(caller)
    {
        ++*HeldKeys;
    }

    // A key dropped while still held gives its count back here, and the log names the caller who
    // took it.
    ~SkipPauseKey() override
    {
        if (!HeldKeys)
            return;
        Log::I(fmt::format("O método '{}' no arquivo:linha '{}:{}' registrou um SkipPause, mas não chamou Unskip",
            MemberNameIn(Caller.function_name()), Caller.file_name(), Caller.line()));
        Unskip();
    }

    void Unskip() override
    {
        // Clearing the pointer makes a second call harmless: with two keys held, releasing one of
        // them twice leaves the count at 1, not 0.
        if (const auto held = std::exchange(HeldKeys, nullptr))
            --*held;
    }

    std::string ToString() const override
    {
        return fmt::format("(SkipPauseKey) caller:'{}' file:'{}:{}' unskipped:{}", MemberNameIn(Caller.function_name()),
            Caller.file_name(), Caller.line(), FlagText(!HeldKeys));
    }

private:
    std::shared_ptr<std::atomic<int>> HeldKeys; // null once released
    std::source_location Caller;
};

} // namespace

void PauseListeners::Register(Ref<IPauseListener> listener)
{
    // A duplicate is logged but still added, so it is told twice and takes two Unregister calls to
    // remove.
    if (Contains(Listeners, listener))
        Log::E(this, InvalidOperationError("Registrando pause listener já registrado"));
    Listeners.push_back(std::move(listener));
}

void PauseListeners::Unregister(const Ref<IPauseListener>& listener)
{
    const auto found = std::ranges::find(Listeners, listener);
    if (found == Listeners.end())
        Log::E(this, InvalidOperationError("Desregistrando pause listener não registrado"));
    else
        Listeners.erase(found);
}

Ref<ISkipPauseKey> PauseListeners::Skip(std::source_location caller)
{
    return MakeRef<SkipPauseKey>(HeldKeys, caller);
}

void PauseListeners::ReleaseSkipOnceKeys()
{
    // The list is emptied before the keys are released, so a later call doesn't meet them again.
    for (const Ref<ISkipPauseKey>& key : std::exchange(SkipOnceKeys, {}))
        key->Unskip();
}

// Appends to the caller's list, which leaves it to the caller to wait for the tasks. Destroyed
// listeners are passed over but stay registered.
void PauseListeners::Tell(bool isPaused, std::vector<Task<>>& started) const
{
    for (const Ref<IPauseListener>& listener : std::vector(Listeners)) // one may unregister when it is told
        if (!IsDestroyed(listener))
            started.push_back(isPaused ? listener->DidPause() : listener->DidResume());
}

} // namespace Kwex::Tamber
