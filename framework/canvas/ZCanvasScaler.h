#pragma once
#include "engine/canvas/CanvasScaler.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// The scaler of every screen: whatever its file says, the canvas is never smaller than the reference, lying or upright.
class ZCanvasScaler final : public CanvasScaler {
public:
    static void Describe(TypeBuilder<ZCanvasScaler>& type);

    ZCanvasScaler() { TurnsWithScreen = true; }

    void Init();
    void ApplyReferenceResolution(Vector2 size);

private:
    void OnCreated() override { Init(); }
};

} // namespace Kwex::Tamber
