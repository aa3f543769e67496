#pragma once
#include "engine/base/Ref.h"
#include "framework/logging/Log.h"

#include <atomic>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

namespace Kwex::Tamber {

/// Where finished lines go, with the name of the scene object that they are about, or none. Must take calls from any thread at any
/// time.
class ILoggerSink {
public:
    virtual ~ILoggerSink() = default;
    virtual void V(std::string_view line, std::string_view about) = 0;
    virtual void I(std::string_view line, std::string_view about) = 0;
    virtual void E(std::string_view line, const std::exception_ptr& error, std::string_view about) = 0;
};

/// Writes to the engine's console.
class OrbisLoggerSink final : public Shared, public ILoggerSink {
public:
    /// For a player's terminal, which the other lines would only fill. Other sinks still get them.
    inline static std::atomic<bool> OnlyErrors = false;

    void V(std::string_view line, std::string_view about) override;
    void I(std::string_view line, std::string_view about) override;
    void E(std::string_view line, const std::exception_ptr& error, std::string_view about) override;
};

/// Formats each line once and hands it to every sink, in the order of their registration. What a sink throws reaches the
/// caller. Code that only writes lines needs Log.h alone.
class Logger final : public Shared {
public:
    /// The logger of the process. Before the first Setup it is one that writes to the console, so that no line is lost.
    static Ref<Logger> Instance();

    /// Installs the logger, or a new one without sinks.
    static void Setup(Ref<Logger> logger = nullptr);

    /// Back to the state before the first Setup, for a host that ends while the process goes on.
    static void Reset();

    void RegisterLoggerSink(Ref<ILoggerSink> sink);

    /// The first of that class, or null.
    template <class Sink>
    Ref<Sink> GetLoggerSink() const
    {
        const auto sinks = Sinks();
        for (const Ref<ILoggerSink>& sink : *sinks)
            if (Ref<Sink> found = sink.As<Sink>())
                return found;
        return nullptr;
    }

    void Write(Log::Level level, const std::type_info* owner, std::string_view text, const std::exception_ptr& error,
        const Log::Place& place) const;

private:
    using SinkList = std::vector<Ref<ILoggerSink>>;

    std::shared_ptr<const SinkList> Sinks() const;

    mutable std::mutex Mutex;
    std::shared_ptr<const SinkList> Loggers = std::make_shared<SinkList>(); // replaced whole: workers may be writing
};

/// The bare name in a function's signature as a source location gives it. For a lambda, that of the function around it.
std::string_view MemberNameIn(std::string_view signature);

} // namespace Kwex::Tamber
