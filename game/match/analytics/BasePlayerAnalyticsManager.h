#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/pawns/movement/DeathType.h"

namespace Kwex::Valdor {

class BasePlayer;
class IOrbisSyncSystem;

/// Reports where the local player is knocked out, and how their round ends. It stands on the object of the player manager.
class BasePlayerAnalyticsManager : public Component {
public:
    static void Describe(TypeBuilder<BasePlayerAnalyticsManager>& type);

    virtual void Init(Ref<IOrbisSyncSystem> orbisSyncSystem);

    /// -1 in a mode without sections.
    virtual int CurrentSection() const;

protected:
    Ref<IOrbisSyncSystem> OrbisSyncSystem;

private:
    void OnLocalPawnDied(DeathType deathType, Vector3 position);
    void SetRoundCompleteExtraParams(const BasePlayer& player);
    int RemainingSeconds() const;
};

} // namespace Kwex::Valdor
