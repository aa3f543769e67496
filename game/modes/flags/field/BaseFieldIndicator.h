#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class TeamColorPalette;
class WorldToCanvasTransformer;

/// Points from the round's display to something on the playfield, and calls for attention while a hint is about that.
class BaseFieldIndicator : public Component {
public:
    static void Describe(TypeBuilder<BaseFieldIndicator>& type);

    void ToggleHighlight(bool active);
    void ShowHighlight(int seconds);
    void SetVisible(bool visible);

protected:
    void MoveOntoDisplay();

    AssetRef<Valdor::TeamColorPalette> TeamColorPalette;

private:
    ObjectRef<WorldToCanvasTransformer> IndicatorTransformer;
    ObjectRef<KinomatorBase> HighlightKinomatorSequencer;
    RoutineHandle HighlightEnd;
};

} // namespace Kwex::Valdor
