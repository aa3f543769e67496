/*
 * Builds the messages of errors, and holds the throws for handles.
 */
#include "engine/base/Errors.h"

#include "engine/base/Text.h"

namespace Orbis {

// The base class is initialised first, so Join reads the list before it is moved.
DataError::DataError(std::vector<std::string> mistakes) : Error(Join(mistakes, "\n")), Mistakes(std::move(mistakes)) {}

std::string MessageOf(const std::exception_ptr& error)
{
    if (!error)
        return "No error.";
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& known) {
        return known.what();
    } catch (...) {
        return "An error of unknown type.";
    }
}

void ThrowNullReference()
{
    throw NullReferenceError();
}

void ThrowMissingReference()
{
    throw MissingReferenceError();
}

} // namespace Orbis
