#pragma once
#include "engine/animation/AnimatorId.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/pawns/characters/BaseCharacter.h"

namespace Orbis {
class Body;
class Canvas;
} // namespace Orbis

namespace Kwex::Valdor {

class NicknameDisplayObj;
class RoundResultPlayer;
class WorldToCanvasSorter;
class WorldToCanvasTransformer;

/// A player on the stand: one who cheers in the end, or one for the machine.
class QualificationCharacter final : public BaseCharacter {
public:
    static void Describe(TypeBuilder<QualificationCharacter>& type);

    /// Moves the name onto the canvas, where it stays hidden until the cheering.
    void SetUpNickname(const RoundResultPlayer& player, bool isLocal, Canvas& canvas, WorldToCanvasSorter& sorter);
    void StartSuction() { Trigger("SuctionStart"); }
    /// Comes out there, growing from nothing, and is left to the physics.
    void Eject(const SceneObject& place);
    void Float();
    void Celebrate();

    ObjectRef<Orbis::Body> Body;
    bool Eliminated = false;
    bool AlreadyVaccumed = false;

private:
    ObjectRef<NicknameDisplayObj> NicknameDisplay;
    ObjectRef<WorldToCanvasTransformer> WorldToScreenTransformer;
};

} // namespace Kwex::Valdor
