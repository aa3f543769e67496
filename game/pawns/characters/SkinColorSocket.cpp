#include "game/pawns/characters/SkinColorSocket.h"

#include "engine/toys/Figure.h"

namespace Kwex::Valdor {

void SkinColorSocket::Describe(TypeBuilder<SkinColorSocket>& type)
{
    type.Name("Kwex.Valdor.Controller.SkinColorSocket");
    type.Base<Component>();
    type.Required("Renderer", &SkinColorSocket::Renderer);
}
LIST_TYPE(SkinColorSocket);

void SkinColorSocket::SetSkinColor(Colour colour)
{
    Renderer->SetTint(colour);
}

} // namespace Kwex::Valdor
