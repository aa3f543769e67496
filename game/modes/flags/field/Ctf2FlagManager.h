#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <string>
#include <vector>

namespace Kwex::Valdor {

class Ctf2FlagBaseController;
class Ctf2PlayerManager;
class IOrbisSyncSystem;
class IServerOutputSystem;
class PawnController;

/// Stands the server's letters on the bases, and asks for the flag that a pawn runs into.
class Ctf2FlagManager final : public Component {
public:
    static void Describe(TypeBuilder<Ctf2FlagManager>& type);

    void Init(const Ref<IOrbisSyncSystem>& syncSystem);
    /// A letter for each base; a blank leaves it empty.
    void Sync(const std::vector<std::string>& pool);
    void ShowAllFlagsIndicatorHighlight(int seconds);

    std::vector<ObjectRef<Ctf2FlagBaseController>> FlagBases;

private:
    void OnPlayerEnteredFlagBase(PawnController& pawn, Ctf2FlagBaseController& base);

    ObjectRef<SceneObject> FlagsBaseHolder;
    ObjectRef<Ctf2PlayerManager> PlayerManager;
    Ref<IServerOutputSystem> Output;
};

} // namespace Kwex::Valdor
