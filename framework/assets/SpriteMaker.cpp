/*
 * Decodes picture bytes into sprites, at once on the main thread or as work given to Scope; either
 * way an Error is logged and becomes null.
 */
#include "framework/assets/SpriteMaker.h"

#include "framework/logging/Log.h"
#include "framework/threads/ThreadContext.h"

namespace Kwex::Tamber {

static Ref<Sprite> Decode(std::string_view bytes)
{
    try {
        return Sprite::Decode(bytes, "picture");
    } catch (const Error&) {
        Log::I("Failed to make sprite");
        Log::E(std::current_exception());
        return nullptr;
    }
}

Ref<Sprite> SpriteMaker::Make(std::string_view bytes)
{
    if (!ThreadContext::OnMainThread())
        throw InvalidOperationError("not on main thread");
    return Decode(bytes);
}

Task<Ref<Sprite>> SpriteMaker::MakeOnWorker(std::string bytes)
{
    // The work owns its bytes, so it does not depend on the caller's.
    return Scope->Run([bytes = std::move(bytes)] { return Decode(bytes); });
}

} // namespace Kwex::Tamber
