#pragma once
#include "engine/animation/Curve.h"
#include "engine/assets/Templates.h"
#include "game/match/playfield/Movers.h"
#include "game/modes/patterntiles/PtrSection.h"

namespace Kwex::Valdor {

class AudioPlayer;
class PtrHintManager;
class PtrTileGroupController;
class PtrTileRandomizer;

/// The fields of a course, which lie below it in its order. All tiles that go shrink and grow together, by one shader value.
class PtrTileGridController final : public Component, public IMover {
public:
    static void Describe(TypeBuilder<PtrTileGridController>& type);

    /// The name of that global value.
    static constexpr const char* AnimationScale = "_AnimationScale";

    void Init(PtrTileRandomizer randomizer, PtrHintManager& hintManager);

    void ShowAll();

    // These two throw InvalidOperationError unless there is a hint for each field.
    void WillHide(const PtrHints& sections, float seconds, float elapsedSeconds);
    void Hide(const PtrHints& sections);

    std::vector<ObjectRef<PtrTileGroupController>> Groups;

private:
    void OnCreated() override;
    void RequireOneForEachGroup(const PtrHints& sections) const;

    /// Follows the curve from 0 to 1 in that time, and then rests at the last scale.
    Routine Animate(Curve curve, float seconds, float elapsedSeconds, float lastScale);

    Template TilePrefab;
    ObjectRef<AudioPlayer> SfxAntecipation;
    ObjectRef<AudioPlayer> SfxTileShow;
    ObjectRef<AudioPlayer> SfxTileHide;
    Curve ShowAnimationCurve;
    Curve HideAnimationCurve;

    RoutineHandle Animation; // one at a time: who joins late passes through many steps in a frame
    bool HasHiddenTiles = false;
};

} // namespace Kwex::Valdor
