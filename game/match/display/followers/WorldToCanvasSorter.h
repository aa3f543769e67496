/*
 * Puts registered indicators in drawing order on each late update, at a call rank one above that
 * of the indicators, which refresh their distances at NamePlate.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/CallRanks.h"

namespace Kwex::Valdor {

class WorldToCanvasTransformer;

/// Has the nearest of its indicators drawn on top.
class WorldToCanvasSorter final : public Component {
public:
    static void Describe(TypeBuilder<WorldToCanvasSorter>& type);

    void RegisterW2CTransform(WorldToCanvasTransformer& transformer);

private:
    int CallRank() const override { return CallRanks::NamePlate + 1; }
    void OnLateUpdate() override;

    // Farthest first after each sort.
    std::vector<ObjectRef<WorldToCanvasTransformer>> W2CTransformers;
};

} // namespace Kwex::Valdor
