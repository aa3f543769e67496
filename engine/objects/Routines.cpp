/*
 * Runs coroutines from one list. Start resumes a new routine at once, Continue resumes those whose
 * wait for the given phase is over, and Sweep frees what has ended. A shared RoutineRun carries
 * the state between them: the frame to resume next, the wait, and whether the routine was stopped
 * or finished. Ending a routine only sets flags; its entry stays in the list until Sweep or Stop
 * takes it out.
 */
#include "engine/objects/Routines.h"

#include "engine/base/Console.h"

namespace Orbis {

RoutineHandle Routines::Start(Routine routine)
{
    return Launch({nullptr, std::move(routine), MakeRef<RoutineRun>()});
}

RoutineHandle Routines::Start(Routine routine, Ref<Shared> owner, const std::uint32_t& turn)
{
    const auto run = MakeRef<RoutineRun>();
    run->OwnersTurn = &turn;
    run->Turn = turn;
    return Launch({std::move(owner), std::move(routine), run});
}

RoutineHandle Routines::Launch(Entry entry)
{
    // Kept apart from the entry, which is moved into a list that may reallocate when the first
    // resume starts other routines.
    const Routine::Frame frame = entry.Outermost.Handle;
    const Ref<RoutineRun> run = entry.Run;
    frame.promise().Run = run.Get();
    run->Current = frame;
    Entries.push_back(std::move(entry));
    Resume(frame, *run);
    return RoutineHandle(run);
}

void Routines::Resume(Routine::Frame outermost, RoutineRun& run)
{
    run.Current.resume();
    if (!outermost.done())
        return;
    run.IsStopped = true;
    // After an error HasFinished stays false, so Sweep cancels End, which a normal finish sets
    // here.
    if (const std::exception_ptr error = outermost.promise().Error)
        return Console::Report(error);
    run.HasFinished = true;
    if (run.End)
        run.End->TrySet();
}

void Routines::Continue(RoutinePhase phase)
{
    const std::size_t count = Entries.size(); // those started meanwhile have run already
    for (std::size_t i = 0; i < count; i++) {
        RoutineRun& run = *Entries[i].Run;
        try {
            if (run.IsRunning() && run.Wait.Phase == phase && run.Wait.IsOver())
                Resume(Entries[i].Outermost.Handle, run);
        } catch (...) { // of a condition, which would throw again in every frame
            run.IsStopped = true;
            Console::Report(std::current_exception());
        }
    }
}

void Routines::Sweep()
{
    // Closes up in place: of A, an ended B and C, A stays, B goes to Ended, C moves to index 1 and
    // the erase drops index 2.
    std::size_t kept = 0;
    for (Entry& entry : Entries) {
        if (!entry.Run->IsRunning()) {
            entry.Run->IsStopped = true; // its handles may outlive the owner's turn
            Ended.push_back(std::move(entry));
        } else if (&Entries[kept++] != &entry) {
            Entries[kept - 1] = std::move(entry);
        }
    }
    Entries.erase(Entries.begin() + static_cast<std::ptrdiff_t>(kept), Entries.end());
    for (const Entry& entry : Ended) { // apart from the list, as waiters and destructors may start others
        entry.Run->Wait = {};
        if (entry.Run->End && !entry.Run->HasFinished)
            entry.Run->End->TryCancel();
    }
    Ended.clear();
}

void Routines::Stop()
{
    // Destroying a frame may start routines; they land in the emptied list, and the next round
    // takes them.
    while (!Entries.empty())
        for (const Entry& entry : std::exchange(Entries, {})) {
            entry.Run->IsStopped = true;
            entry.Run->Wait = {};
        }
}

void Routines::Count(Census& census)
{
    census["routines"] = Entries.size();
}

} // namespace Orbis
