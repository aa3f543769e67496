#pragma once
#include "engine/assets/Templates.h"
#include "game/modes/flags/field/Ctf2FlagController.h"
#include "game/pawns/BaseItemHolder.h"

#include <functional>
#include <string>

namespace Kwex::Valdor {

class PawnController;

class Ctf2FlagBaseController final : public BaseItemHolder {
public:
    static void Describe(TypeBuilder<Ctf2FlagBaseController>& type);

    using Visit = std::function<void(PawnController&, Ctf2FlagBaseController&)>;

    /// The action hears of each pawn played here that enters.
    void Init(std::uint8_t id, Visit action);

    bool HasFlag() const;
    bool HasItem() const override { return HasFlag(); }
    bool IsEmpty() const { return !HasFlag(); }

    void SpawnNewFlag(const std::string& letter, FlagSpawnCondition spawnCondition);
    void RemoveFlag();

    std::uint8_t BaseId = 0; ///< its place in the server's pool of letters
    ObjectRef<Ctf2FlagController> Flag;

private:
    void OnTriggerEnter(const Touch& touch) override;

    ObjectRef<SceneObject> PositionToSpawn;
    Template FlagPrefab;
    Visit PawnEnteredFlagBase;
};

} // namespace Kwex::Valdor
