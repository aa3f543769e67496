#include "game/domain/skins/Avatar.h"

#include "engine/base/Require.h"

namespace Kwex::Valdor {

Avatar::Avatar(Guid id, std::string identificador, Ref<Orbis::Sprite> sprite)
    : Id(id), Identificador(Require::NotEmpty(std::move(identificador), "identificador")),
      Sprite(Require::NotNull(std::move(sprite), "sprite"))
{
}

AvatarList::AvatarList(std::vector<Ref<Avatar>> avatares, Guid equipado) : Avatares(std::move(avatares)), Equipado(equipado) {}

} // namespace Kwex::Valdor
