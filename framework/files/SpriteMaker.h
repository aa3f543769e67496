#pragma once
#include "engine/graphics/Sprite.h"
#include "framework/threads/WorkScope.h"

namespace Kwex::Tamber {

/// The bytes of a PNG or JPEG file as a sprite with a texture of its own. Null, and a line in the log, for any others.
class ISpriteMaker {
public:
    virtual ~ISpriteMaker() = default;

    /// On the main thread, which it holds up.
    virtual Ref<Sprite> Make(std::string_view bytes) = 0;
    virtual Task<Ref<Sprite>> MakeOnWorker(std::string bytes) = 0;
};

class SpriteMaker final : public Shared, public ISpriteMaker {
public:
    explicit SpriteMaker(Ref<WorkScope> scope = MakeRef<WorkScope>()) : Scope(std::move(scope)) {}

    Ref<Sprite> Make(std::string_view bytes) override;
    Task<Ref<Sprite>> MakeOnWorker(std::string bytes) override;

private:
    Ref<WorkScope> Scope;
};

} // namespace Kwex::Tamber
