#include "engine/toys/ToyPictureOrder.h"

#include "engine/host/Engine.h"
#include "engine/platform/Window.h"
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
    if (!Engine::Get<Window>().HasContext()) // nobody would ever take them, and the orders would pile up
        return;
    constexpr float ownPicturesFirstSeconds = 1;
    CallAfter(ownPicturesFirstSeconds, [this] {
        for (const AssetRef<Sprite>& sprite : Sprites)
            if (auto* const toy = dynamic_cast<ToyTexture*>(sprite->Texture().Get()))
                toy->Order();
    });
}

} // namespace Orbis
