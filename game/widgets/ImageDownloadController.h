#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Orbis {
class Sprite;
}

namespace Kwex::Valdor {

/// Fetches a picture into the image on its object. Where that fails, the image stays as it is.
class ImageDownloadController final : public Component {
public:
    static void Describe(TypeBuilder<ImageDownloadController>& type);

    /// Ends with the picture, or with null where there is none; as cancelled where the object goes first.
    Task<Ref<Sprite>> Init(std::string url);

    Event<const Ref<Sprite>&> OnDownloadCompleted;

private:
    Vector2 Pivot{0.5f}; // of the sprite that it makes
    unsigned LatestRequest = 0;
};

} // namespace Kwex::Valdor
