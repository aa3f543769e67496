#pragma once
#include "framework/Tamber.h"
#include "framework/settings/BuildKind.h"

#include <exception>
#include <source_location>
#include <string>
#include <string_view>
#include <typeinfo>

namespace Orbis {
class SceneObject;
}

/// Lines that say where they were written: "[Class|File.Member:line:t1][I] text". From any thread.
///
///     Log::I("ready");                  Log::I(this, "ready");       names the owner's class too
///     Log::E(std::current_exception()); Log::E(this, NotFoundError("..."));
///     LOG_VERBOSE(this, Describe(everything));
///     Log::I(this, "fell", pawn);       about a scene object, which crash reports name
namespace Kwex::Tamber::Log {

enum class Level { Verbose, Information, Error };

/// In the code, and the name of the scene object that the line is about, if any.
struct Place : std::source_location {
    Place(const std::source_location& code) : std::source_location(code) {}
    Place(const SceneObject& about, const std::source_location& code = std::source_location::current());

    std::string About;
};

void Write(Level level, const std::type_info* owner, std::string_view message, const Place& place);
void Write(const std::type_info* owner, const std::exception_ptr& error, const Place& place);

template <class T>
concept Owner = std::is_class_v<T>;

inline void I(std::string_view message = {}, const Place& place = Place::current())
{
    Write(Level::Information, nullptr, message, place);
}

void I(const Owner auto* owner, std::string_view message = {}, const Place& place = Place::current())
{
    Write(Level::Information, &typeid(*owner), message, place);
}

inline void E(const std::exception_ptr& error, const Place& place = Place::current())
{
    Write(nullptr, error, place);
}

void E(const Owner auto* owner, const std::exception_ptr& error, const Place& place = Place::current())
{
    Write(&typeid(*owner), error, place);
}

/// For an error made on the spot. One that was caught doesn't fit here, as it would lose its class: take std::current_exception().
template <std::derived_from<std::exception> Error>
void E(Error&& error, const Place& place = Place::current())
{
    Write(nullptr, std::make_exception_ptr(std::move(error)), place);
}

template <std::derived_from<std::exception> Error>
void E(const Owner auto* owner, Error&& error, const Place& place = Place::current())
{
    Write(&typeid(*owner), std::make_exception_ptr(std::move(error)), place);
}

// Called through LOG_VERBOSE.
inline void V(std::string_view message, const Place& place = Place::current())
{
    Write(Level::Verbose, nullptr, message, place);
}

void V(const Owner auto* owner, std::string_view message = {}, const Place& place = Place::current())
{
    Write(Level::Verbose, &typeid(*owner), message, place);
}

} // namespace Kwex::Tamber::Log

/// A line of development and staging builds. Elsewhere its arguments are not even evaluated, which takes a macro.
#define LOG_VERBOSE(...) (::Kwex::Tamber::HasDeveloperTools ? ::Kwex::Tamber::Log::V(__VA_ARGS__) : void())
