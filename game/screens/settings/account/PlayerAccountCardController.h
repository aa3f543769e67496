#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Toggle;
} // namespace Orbis

namespace Kwex::Valdor {

class PlayerLocal;
class ProfileIconController;
class TextController;

/// An account, with enough of it for its player to know it again.
class PlayerAccountCardController final : public Component {
public:
    static void Describe(TypeBuilder<PlayerAccountCardController>& type);

    void Setup(const PlayerLocal& player);

    ObjectRef<Orbis::Toggle> Toggle; // where there is a choice

private:
    ObjectRef<Valdor::ProfileIconController> ProfileIconController;
    ObjectRef<TextController> CurrentID;
    ObjectRef<TextController> CurrentCreateIn;
    ObjectRef<TextController> CurrentAccountLevel;
};

} // namespace Kwex::Valdor
