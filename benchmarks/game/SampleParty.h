#pragma once
#include "engine/base/Guid.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

/// The hub's message for a party of six, of which the player is the last.
inline std::string FullPartyUpdate(Orbis::Guid player, std::string_view mode)
{
    std::string slots;
    for (int slot = 0; slot < 6; slot++) {
        slots += fmt::format(
            R"({}{{"playerId":"{}","host":false,"ready":true,"online":true,"custom":{{"skinId":2,"skinColorId":1}},)"
            R"("power":{{"powerValue":3}},"profile":{{"username":"Lia","avatarUrl":"pictures/avatar-lia.png"}},)"
            R"("level":{{"levelNumber":4}}}})",
            slot == 0 ? "" : ",", (slot == 5 ? player : Orbis::Guid::New()).ToString());
    }
    return fmt::format(R"({{"matchMode":"{}","code":"ABC234","state":"Forming","slots":[{}]}})", mode, slots);
}

} // namespace Kwex::Valdor
