#pragma once
#include <exception>
#include <stdexcept>
#include <string>
#include <vector>

namespace Orbis {

/// A broken contract. Caught at service, callback and system boundaries and logged; the loop goes on.
/// What the outside does (no network, a refused purchase) is a value, not one of these.
class Error : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// The call is not allowed in the present state.
class InvalidOperationError : public Error {
public:
    using Error::Error;
};

/// A value outside what the call accepts: an index, an enumeration's value, an empty name.
class ArgumentError : public Error {
public:
    using Error::Error;
};

/// A look-up found nothing where something must be.
class NotFoundError : public Error {
public:
    using Error::Error;
};

/// A text is not in the form that its reader needs.
class FormatError : public Error {
public:
    using Error::Error;
};

/// A file or folder could not be read or written.
class FileError : public Error {
public:
    using Error::Error;
};

/// A null Ref was read through.
class NullReferenceError : public Error {
public:
    NullReferenceError() : Error("A null reference was read.") {}
};

/// An object or component was read through a handle that is unset, or after it was destroyed.
class MissingReferenceError : public Error {
public:
    MissingReferenceError() : Error("A destroyed or unset object was read.") {}
};

/// The awaited work was called off. Never reported as unhandled.
class CancelledError : public Error {
public:
    CancelledError() : Error("The task was cancelled.") {}
};

/// Authored data is wrong. Each mistake is one line that names the file, the place and what was expected.
class DataError : public Error {
public:
    explicit DataError(const std::string& mistake) : Error(mistake), Mistakes{mistake} {}
    explicit DataError(std::vector<std::string> mistakes);

    std::vector<std::string> Mistakes;
};

/// The message of anything thrown.
std::string MessageOf(const std::exception_ptr& error);

// Out of line, so that every read through a handle stays a test and a jump.
[[noreturn]] void ThrowNullReference();
[[noreturn]] void ThrowMissingReference();

} // namespace Orbis
