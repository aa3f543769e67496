/*
 * Turns a message or an exception into one line that says where it was written, and hands it to
 * the sinks of the current logger. Log::Write asks Logger::Instance() for that logger at each
 * call, so Setup and Reset take effect from the next line. InstanceMutex guards which logger is
 * installed, and each logger's Mutex guards its own sink list. Neither is held while a sink runs,
 * so a slow sink doesn't block other threads at these locks.
 */
#include "framework/logging/Logger.h"

#include "engine/base/CodeName.h"
#include "engine/base/Console.h"
#include "engine/objects/SceneObject.h"

#include <fmt/format.h>

#include <atomic>

namespace Kwex::Tamber {

namespace {

std::mutex InstanceMutex;
// Null before Setup and after Reset, when Instance() gives its fallback.
Ref<Logger> Installed;

/// Counts from 1 in the order of each thread's first line, which is easier to follow than the system's numbers.
int ThreadNumber()
{
    // Shared by the threads and atomic, since two of them may write their first line at once. Each
    // then keeps its own number.
    static std::atomic<int> last = 0;
    thread_local const int number = ++last;
    return number;
}

std::string Location(const std::type_info* owner, std::string_view path)
{
    // Without a separator find_last_of gives npos, and npos + 1 wraps to 0, which keeps the whole
    // path. The name is then cut at its first dot, so "a/Foo.test.cpp" becomes "Foo".
    std::string_view file = path.substr(path.find_last_of("/\\") + 1);
    file = file.substr(0, file.find('.'));
    const std::string ownerName = owner ? ShortCodeNameOf(*owner) : std::string(file);
    return ownerName == file ? ownerName : fmt::format("{}|{}", ownerName, file);
}

/// With the errors nested in it.
std::string FullText(const std::exception_ptr& error)
{
    // Rethrowing a null pointer is undefined, so it has to be caught here.
    if (!error)
        return "(null)";
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& known) {
        std::string text = fmt::format("{}: {}", ShortCodeNameOf(typeid(known)), known.what());
        // The cast finds errors thrown with std::throw_with_nested. The recursion puts the outer
        // error first and its cause after the arrow.
        if (const auto* const outer = dynamic_cast<const std::nested_exception*>(&known); outer && outer->nested_ptr())
            text += " ---> " + FullText(outer->nested_ptr());
        return text;
    } catch (...) {
        return MessageOf(error);
    }
}

} // namespace

std::string_view MemberNameIn(std::string_view signature)
{
    constexpr std::string_view Unnamed = "(anonymous namespace)";
    constexpr std::string_view Operator = "operator";
    std::size_t start = 0;
    std::size_t end = 0;
    int depth = 0;
    // From start to end is the latest name outside template arguments. A space, colon, star or
    // ampersand starts a new one, which drops the return type and the qualifiers, and the first
    // round bracket ends the walk: "void Kwex::Tamber::Logger::Reset()" gives "Reset".
    for (std::size_t i = 0; i < signature.size(); i++) {
        const char letter = signature[i];
        // Skipped whole, as its round bracket would otherwise end the walk too early. A '<'
        // straight after "operator" ends it as well, so that it isn't counted as the start of
        // template arguments.
        if (signature.substr(i).starts_with(Unnamed))
            i += Unnamed.size() - 1;
        else if (depth == 0 && (letter == '(' || (letter == '<' && signature.substr(start, end - start) == Operator)))
            break;
        else if (letter == '<' || letter == '>')
            depth += letter == '<' ? 1 : -1;
        else if (depth == 0 && std::string_view(" :*&").find(letter) != std::string_view::npos)
            start = end = i + 1;
        else if (depth == 0)
            end = i + 1;
    }
    return signature.substr(start, end - start);
}

void OrbisLoggerSink::V(std::string_view line, std::string_view)
{
    if (!OnlyErrors)
        Console::Information(line);
}

void OrbisLoggerSink::I(std::string_view line, std::string_view)
{
    if (!OnlyErrors)
        Console::Information(line);
}

void OrbisLoggerSink::E(std::string_view line, const std::exception_ptr&, std::string_view)
{
    Console::Error(line);
}

Ref<Logger> Logger::Instance()
{
    static const Ref<Logger> fallback = [] {
        auto logger = MakeRef<Logger>();
        logger->RegisterLoggerSink(MakeRef<OrbisLoggerSink>());
        return logger;
    }();
    const std::lock_guard lock(InstanceMutex);
    return Installed ? Installed : fallback;
}

static Ref<Logger> Install(Ref<Logger> logger)
{
    const std::lock_guard lock(InstanceMutex);
    // The former logger is returned so that it is released after the lock. A sink whose destructor
    // writes a line would otherwise lock InstanceMutex a second time.
    return std::exchange(Installed, std::move(logger));
}

void Logger::Setup(Ref<Logger> logger)
{
    // Silent when nothing was installed; the fallback doesn't count as a logger being replaced.
    if (Install(logger ? std::move(logger) : MakeRef<Logger>()))
        Console::Information("[Logger.Init] resetting Logger");
}

void Logger::Reset()
{
    Install(nullptr);
}

void Logger::RegisterLoggerSink(Ref<ILoggerSink> sink)
{
    const std::lock_guard lock(Mutex);
    // The list is copied and replaced, not extended, so a Write that is going through the old one
    // isn't disturbed.
    auto longer = std::make_shared<SinkList>(*Loggers);
    longer->push_back(std::move(sink));
    Loggers = std::move(longer);
}

std::shared_ptr<const Logger::SinkList> Logger::Sinks() const
{
    const std::lock_guard lock(Mutex);
    return Loggers;
}

void Logger::Write(Log::Level level, const std::type_info* owner, std::string_view text, const std::exception_ptr& error,
    const Log::Place& place) const
{
    // The letters "VIE" follow the order of Level, whose number is the index.
    const std::string line = fmt::format("[{}.{}:{}:t{}][{}] {}", Location(owner, place.file_name()),
        MemberNameIn(place.function_name()), place.line(), ThreadNumber(), "VIE"[static_cast<int>(level)], text);
    const auto sinks = Sinks();
    for (const Ref<ILoggerSink>& sink : *sinks) {
        if (level == Log::Level::Verbose)
            sink->V(line, place.About);
        else if (level == Log::Level::Information)
            sink->I(line, place.About);
        else
            sink->E(line, error, place.About);
    }
}

Log::Place::Place(const SceneObject& about, const std::source_location& code) : std::source_location(code), About(about.Name) {}

void Log::Write(Level level, const std::type_info* owner, std::string_view message, const Place& place)
{
    Logger::Instance()->Write(level, owner, message, nullptr, place);
}

void Log::Write(const std::type_info* owner, const std::exception_ptr& error, const Place& place)
{
    // Sinks get the error itself beside its text, so they can still tell its class.
    Logger::Instance()->Write(Level::Error, owner, FullText(error), error, place);
}

} // namespace Kwex::Tamber
