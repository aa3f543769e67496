#pragma once
#include "game/domain/Record.h"

namespace Orbis {
class Sprite;
}

namespace Kwex::Valdor {

class Avatar : public Shared {
public:
    Avatar(Guid id, std::string identificador, Ref<Orbis::Sprite> sprite);

    Guid Id;
    std::string Identificador;
    Ref<Orbis::Sprite> Sprite;
};

class AvatarList : public Shared {
public:
    AvatarList(std::vector<Ref<Avatar>> avatares, Guid equipado);

    std::vector<Ref<Avatar>> Avatares;
    Guid Equipado; // need not be one of them
};

} // namespace Kwex::Valdor
