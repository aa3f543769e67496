/*
 * Derives success and support code from an exception, whose type is found by rethrowing it.
 */
#include "framework/assets/AddressablesResponse.h"

#include "engine/assets/AssetFile.h"

namespace Kwex::Tamber {

static std::string CodeOf(const std::exception_ptr& exception)
{
    try {
        if (exception)
            std::rethrow_exception(exception);
        return "";
    } catch (const UnknownAssetError&) {
        return "addr-key";
    } catch (...) {
        return "addr-unknown";
    }
}

// The base is initialised before the member, so the exception is read before it is moved away.
AddressablesResponse::AddressablesResponse(std::exception_ptr exception)
    : CallbackResponse(!exception, MakeRef<Tamber::SupportCode>(CodeOf(exception))), Exception(std::move(exception))
{
}

} // namespace Kwex::Tamber
