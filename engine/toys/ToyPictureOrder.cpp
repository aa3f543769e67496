/*
 * Waits a second after its start, then asks the toy textures among the listed sprites for their
 * pictures and passes over sprites with other textures.
 */
#include "engine/toys/ToyPictureOrder.h"

#include "engine/toys/ToyTexture.h"

namespace Orbis {

void ToyPictureOrder::Describe(TypeBuilder<ToyPictureOrder>& type)
{
    type.Name("Orbis.ToyPictureOrder");
    type.Base<Component>();
    type.Required("Sprites", &ToyPictureOrder::Sprites);
}
LIST_TYPE(ToyPictureOrder);

void ToyPictureOrder::OnStarted()
{
    // Toys that the screen itself draws are ordered at their first Bind, so they usually come
    // first.
    constexpr float ownPicturesFirstSeconds = 1;
    CallAfter(ownPicturesFirstSeconds, [this] {
        for (const AssetRef<Sprite>& sprite : Sprites)
            if (auto* const toy = dynamic_cast<ToyTexture*>(sprite->Texture().Get()))
                toy->Order();
    });
}

} // namespace Orbis
