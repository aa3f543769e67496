#pragma once
#include "engine/base/TimeSpan.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class BasePtrStep;
class PtrTileGridController;

/// Has the tiles dealt from the seed, and follow the steps. Seed manager and hint manager are on its object.
class PtrTileGridManager final : public Component {
public:
    static void Describe(TypeBuilder<PtrTileGridManager>& type);

    /// Only the first call counts.
    void Init();

    /// Makes field n the view of trivia area n.
    void OfferTriviaViews() const;

    /// Once for each step, which may be well under way at that time.
    void UpdateTiles(const Ref<BasePtrStep>& step, TimeSpan time);

private:
    ObjectRef<PtrTileGridController> TileGridController;
    bool TilesInitialized = false;
};

} // namespace Kwex::Valdor
