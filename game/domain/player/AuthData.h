#pragma once
#include "framework/storage/BaseRoot.h"
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// The credential of the signed-in player, kept on the device.
class AuthData : public Tamber::BaseRoot {
public:
    static void Describe(TypeBuilder<AuthData>& type);

    static constexpr bool IsIrreplaceable = true; // without it the player would get a new account

    explicit AuthData(Guid token = {});

    Guid Token;
};

} // namespace Kwex::Valdor
