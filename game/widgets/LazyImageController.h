#pragma once
#include "engine/objects/Component.h"
#include "framework/services/ServiceResponse.h"
#include "game/Valdor.h"

namespace Orbis {
class Sprite;
}

namespace Kwex::Valdor {

/// Fetches the sprite for the image on its object only when that comes onto the screen, so that a long list costs little.
class LazyImageController final : public Component {
public:
    using Loader = std::function<Task<ServiceResponseOf<Ref<Sprite>>>()>;

    static void Describe(TypeBuilder<LazyImageController>& type);

    /// What an earlier loader still brings is dropped. Where this one fails, the image stays as it is.
    void SetImage(Loader loader);

private:
    void OnUpdate() override { LoadIfVisible(); }
    void LoadIfVisible();
    bool IsVisible() const;
    Task<> Load(Loader loader);

    Loader ImageLoader; // until it is started
    unsigned LatestRequest = 0;
};

} // namespace Kwex::Valdor
