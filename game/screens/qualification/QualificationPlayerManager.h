#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Canvas;
}

namespace Kwex::Valdor {

class QualificationCharacter;
class QualifierVaccum;
class RoundResult;
class RoundResultPlayer;
class Spawner;
class TextController;
class WorldToCanvasSorter;

/// Puts the players of a round on the stand, winners and losers by turns, and starts the machine.
class QualificationPlayerManager final : public Component {
public:
    static void Describe(TypeBuilder<QualificationPlayerManager>& type);

    /// Ends when all stand, and never fails for a look. Who finds no place isn't shown.
    Task<> PopulatePlayers(Ref<RoundResult> result);

private:
    using Character = ObjectRef<QualificationCharacter>;

    Task<Character> CreateCharacter(Ref<RoundResultPlayer> player, bool isQualified, int spawnIndex);

    Template CharacterPrefab;
    Template CharacterPedestal;
    ObjectRef<Valdor::Spawner> Spawner;
    ObjectRef<QualifierVaccum> Vaccum;
    ObjectRef<Valdor::WorldToCanvasSorter> WorldToCanvasSorter;
    ObjectRef<Canvas> RootCanvas;
    ObjectRef<TextController> ScreenText;
};

} // namespace Kwex::Valdor
