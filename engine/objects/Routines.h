#pragma once
#include "engine/host/System.h"
#include "engine/objects/Routine.h"

#include <vector>

namespace Orbis {

/// Runs all routines, in the order they were started.
class Routines final : public System {
public:
    /// A routine that belongs to nobody. It runs to its first wait at once.
    RoutineHandle Start(Routine routine);

    /// One that ends when `turn`, a member of the owner, changes.
    RoutineHandle Start(Routine routine, Ref<Shared> owner, const std::uint32_t& turn);

    void Continue(RoutinePhase phase);

    /// Frees the frames of those that have ended. Only while none is running.
    void Sweep();

    void Stop() override;
    void Count(Census& census) override;

private:
    struct Entry {
        Ref<Shared> Owner; // first, so that it goes after the frame that reads it
        Routine Outermost;
        Ref<RoutineRun> Run;
    };

    RoutineHandle Launch(Entry entry);
    static void Resume(Routine::Frame outermost, RoutineRun& run);

    std::vector<Entry> Entries;
    std::vector<Entry> Ended;
};

} // namespace Orbis
