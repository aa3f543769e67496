#pragma once
#include "engine/objects/Event.h"
#include "game/pawns/CtfAnswerState.h"
#include "game/widgets/scenery/GrassShaderManager.h"

#include <map>
#include <vector>

namespace Kwex::Valdor {

class Ctf2Player;
class Ctf2PlayerManager;
class PawnController;

/// A patch of tall grass. Every pawn counts, whoever drives it.
class Ctf2GrassController final : public Component {
public:
    static void Describe(TypeBuilder<Ctf2GrassController>& type);

    Event<PawnController&> OnGrassEnter;
    Event<PawnController&> OnGrassExit;

private:
    void OnTriggerEnter(const Touch& touch) override;
    void OnTriggerExit(const Touch& touch) override;
};

/// Hides rivals who stand in the grass from this client's player. The server knows nothing of it.
class Ctf2GrassManager final : public GrassShaderManager {
public:
    static void Describe(TypeBuilder<Ctf2GrassManager>& type);

    void Init(const std::vector<ObjectRef<Ctf2GrassController>>& grasses);
    void Sync();

private:
    void OnCreated() override;

    void Count(const PawnController& pawn, int change);
    /// A spectator is no viewer.
    Ctf2PawnVisibility VisibilityOf(const Ctf2Player& player, const Ctf2Player* viewer);
    void ShowVisibility(const Ctf2Player& player);
    /// Around the one who plays here.
    void OpenGrass(bool isOpen);

    float GrassDetectionRange = 0;
    float FadedGrassTransparency = 0;
    ObjectRef<Ctf2PlayerManager> PlayerManager;
    std::map<std::uint32_t, int> PawnGrass; // by entity: in how many patches it stands
    bool IsOpen = false;
};

} // namespace Kwex::Valdor
