/*
 * Gathers in Ready what a crash report needs, and writes the report from within a signal handler.
 * SetHeading and AddLine copy their text there while the program runs; Install opens the folder,
 * prepares the stack walk and sets the handler. On a crash OnFatalSignal lets one thread run
 * WriteReport, which sends everything through Put to the report's descriptor. The signal is then
 * raised again with its default action.
 */
#include "framework/phone/desktop/CrashRecorder.h"

#include "engine/base/Files.h"
#include "engine/base/SignalStack.h"

#include <fmt/compile.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <backtrace.h>
#include <csignal>
#include <cstring>
#include <ctime>
#include <fcntl.h>
#include <unistd.h>
#include <vector>

#define HAVE_DECL_BASENAME 1 // or the next header declares it a second time
#include <libiberty/demangle.h>

namespace Kwex::Tamber::CrashRecorder {

namespace {

constexpr std::array FatalSignals{SIGSEGV, SIGBUS, SIGILL, SIGFPE, SIGABRT, SIGTRAP};
constexpr int MostFrames = 64;
constexpr unsigned SecondsForAReport = 10;

// Longer text is cut off: of a line of 600 bytes, a Size of 512 keeps the first 512. No zero ends
// the bytes, so read them through View.
template <std::size_t Size>
struct FixedText {
    void Set(std::string_view text) { Length = text.copy(Bytes.data(), Size); }
    std::string_view View() const { return {Bytes.data(), Length}; }

    std::array<char, Size> Bytes;
    std::size_t Length = 0;
};

struct Prepared {
    FixedText<4096> Heading;
    std::array<FixedText<512>, 128> Lines; // a ring
    // Counts all lines ever added, not those still held.
    std::size_t LinesAdded = 0;
    int Folder = -1;
    int Report = -1;
    int Frames = 0;
    backtrace_state* Symbols = nullptr;
    // The thread that writes the report; 0 until a crash.
    std::atomic<pid_t> CrashedThread = 0;
};

Prepared Ready;

void Put(std::string_view text)
{
    [[maybe_unused]] const ssize_t written = write(Ready.Report, text.data(), text.size());
}

// The text is cut at 512 bytes. `out` points just past the last byte written, and so ends the
// view.
void PutFormatted(const auto& format, const auto&... values)
{
    std::array<char, 512> text;
    Put({text.data(), fmt::format_to_n(text.data(), text.size(), format, values...).out});
}

// The demangler hands over the readable name in pieces, so no heap block is needed. It returns 0
// for a name that isn't mangled, such as "main", which is then written as it stands.
void PutFunction(void*, std::uintptr_t, const char* name, std::uintptr_t, std::uintptr_t)
{
    const auto putPiece = [](const char* piece, std::size_t length, void*) { Put({piece, length}); };
    if (!name || !cplus_demangle_v3_callback(name, DMGL_PARAMS, putPiece, nullptr))
        Put(name ? name : "?");
}

void IgnoreError(void*, const char*, int) {}

int PutFrame(void*, std::uintptr_t address)
{
    // Returning 0 lets the search go on, so an address within inlined functions can give several
    // places under one frame.
    const auto putPlace = [](void*, std::uintptr_t, const char* file, int line, const char*) {
        if (file)
            PutFormatted(FMT_COMPILE("\n        {}:{}"), file, line);
        return 0;
    };
    PutFormatted(FMT_COMPILE("{:3}  "), Ready.Frames);
    backtrace_syminfo(Ready.Symbols, address, PutFunction, IgnoreError, nullptr);
    backtrace_pcinfo(Ready.Symbols, address, putPlace, IgnoreError, nullptr);
    Put("\n");
    // A result other than 0 ends the walk. That happens after frame 63, the 64th, and keeps an
    // endless recursion from filling the report.
    return ++Ready.Frames == MostFrames;
}

void WriteReport(int signal)
{
    // Zeroed, and one byte shorter for the formatter, which adds no zero itself: openat needs the
    // name to end in one.
    std::array<char, 64> name{};
    fmt::format_to_n(name.data(), name.size() - 1, FMT_COMPILE("crash-{}-{}.txt"), std::time(nullptr), getpid());
    Ready.Report = openat(Ready.Folder, name.data(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (Ready.Report < 0)
        return;
    PutFormatted(FMT_COMPILE("Crashed with SIG{}: {}\n"), sigabbrev_np(signal), sigdescr_np(signal));
    Put(Ready.Heading.View());

    // Before the stack, whose walk may fail in a damaged process.
    Put("\nThe last lines of the log:\n");
    const std::size_t room = Ready.Lines.size();
    // Begins at the oldest line still held: after 130 lines at 2, after 5 lines at 0. Without the
    // max, the unsigned subtraction would wrap around for fewer than 128.
    for (std::size_t i = std::max(Ready.LinesAdded, room) - room; i < Ready.LinesAdded; i++) {
        Put(Ready.Lines[i % room].View());
        Put("\n");
    }
    Put("\nThe stack:\n");
    backtrace_simple(Ready.Symbols, 1, PutFrame, IgnoreError, nullptr);
}

void OnFatalSignal(int signal)
{
    pid_t first = 0;
    // On failure `first` receives the thread that came before. If that is this same thread, the
    // report itself has crashed, so neither branch runs and the process ends without a second try.
    if (Ready.CrashedThread.compare_exchange_strong(first, gettid())) {
        // Should the report hang, SIGALRM's default action ends the process.
        alarm(SecondsForAReport);
        WriteReport(signal);
    } else if (first != gettid()) {
        sleep(SecondsForAReport); // the other thread ends the process when it has written
    }
    // Without the default action the raised signal would come back to this handler.
    std::signal(signal, SIG_DFL);
    std::raise(signal);
}

/// Leaves room for the one that this run may write.
void RemoveOldReports(const std::filesystem::path& folder)
{
    std::vector<std::filesystem::path> reports;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().filename().string().starts_with("crash-"))
            reports.push_back(entry);
    // Names begin with the seconds, so the reverse order puts the newest first. Indices 0 to 8
    // stay, which makes ten with a new report.
    std::ranges::sort(reports, std::greater());
    for (std::size_t i = MostReports - 1; i < reports.size(); i++)
        std::filesystem::remove(reports[i]);
}

} // namespace

void Install(const std::filesystem::path& folder)
{
    Orbis::MakePrivateFolder(folder);
    RemoveOldReports(folder);
    if (Ready.Folder >= 0)
        close(Ready.Folder);
    // Opened now, so that the handler can create the report relative to this descriptor.
    Ready.Folder = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);

    // The library maps its memory by itself. The first walk of a stack loads the unwinder, so that is done now.
    Ready.Symbols = backtrace_create_state(nullptr, 0, IgnoreError, nullptr);
    backtrace_simple(Ready.Symbols, 0, [](void*, std::uintptr_t) { return 1; }, IgnoreError, nullptr);

    static const Orbis::SignalStack mainThreads; // the usual one may be what has overflowed
    struct sigaction action{};
    action.sa_handler = OnFatalSignal;
    // Without this flag the handler would run on the ordinary stack, where an overflow has left no
    // room.
    action.sa_flags = SA_ONSTACK;
    for (const int signal : FatalSignals)
        sigaction(signal, &action, nullptr);
}

void SetHeading(std::string_view text)
{
    Ready.Heading.Set(text);
}

void AddLine(std::string_view line)
{
    // The 129th line goes to index 0 and replaces the oldest.
    Ready.Lines[Ready.LinesAdded % Ready.Lines.size()].Set(line);
    Ready.LinesAdded++;
}

} // namespace Kwex::Tamber::CrashRecorder
