#pragma once
#include "engine/base/Rect.h"
#include "engine/host/System.h"
#include "engine/objects/Event.h"

namespace Orbis {

enum class ScreenSleep { SystemSetting, Never };

/// The area that the game is shown on: `Engine::Get<Screen>()`. The window keeps it up to date; without one it is
/// 1280 by 720 until a test or an option says otherwise. Pixels count from the lower left corner.
class Screen final : public System {
public:
    int Width() const { return Columns; }
    int Height() const { return Rows; }
    Vector2 Size() const { return {Columns, Rows}; }
    void Resize(int width, int height);

    /// What no notch or round corner hides.
    Rect SafeArea() const;
    /// The hidden pixels at the left, bottom, right and top. Desktops have none; set them to try a phone's shape.
    void SetInsets(Vector4 insets);

    float Dpi = 96;
    ScreenSleep Sleep = ScreenSleep::SystemSetting;

    /// After the size or the safe area has changed.
    Event<> Changed;

private:
    int Columns = 1280;
    int Rows = 720;
    Vector4 Insets{0};
};

} // namespace Orbis
