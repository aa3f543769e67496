#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PartyUpdate;

/// A widget of home that follows the party while it is forming. Home drives all of them as one list.
class BasePartyUpdatableController : public Component {
public:
    static void Describe(TypeBuilder<BasePartyUpdatableController>& type);

    virtual void Init() {}

    /// Off while the player is ready and waits for the match.
    virtual void EnableComponents(bool /*enable*/) {}
    virtual void UpdateInternalData(const PartyUpdate& /*partyUpdate*/) {}
};

} // namespace Kwex::Valdor
