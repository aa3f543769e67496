#include "framework/files/SpriteMaker.h"

#include "engine/host/Engine.h"
#include "framework/logging/Log.h"
#include "framework/threads/ThreadContext.h"

namespace Kwex::Tamber {

namespace {

/// A texture goes to the device in the frame that first draws it. Workers finish in bursts, and a burst would stall that frame.
class UploadBudget final : public System {
public:
    void Run(FramePhase phase) override
    {
        if (phase == FramePhase::Render)
            Spent = 0;
    }

    /// The first of a frame always fits, however large it is.
    bool TrySpend(std::size_t bytes)
    {
        if (Spent > 0 && Spent + bytes > BytesOfAFrame)
            return false;
        Spent += bytes;
        return true;
    }

private:
    static constexpr std::size_t BytesOfAFrame = 512 * 512 * 4;
    std::size_t Spent = 0;
};

} // namespace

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
    const Task<Ref<Sprite>> decoding = Scope->Run([bytes = std::move(bytes)] { return Decode(bytes); });
    const Ref<Sprite> sprite = co_await decoding;
    while (sprite && !Engine::Get<UploadBudget>().TrySpend(sprite->Texture()->Bytes().size())) {
        co_await NextPost();
        if (Scope->HasEnded())
            co_await WorkScope::Abandon();
    }
    co_return sprite;
}

} // namespace Kwex::Tamber
