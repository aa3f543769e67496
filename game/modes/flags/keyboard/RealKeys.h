#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

#include <string>

namespace Orbis {
struct KeyStroke;
}

namespace Kwex::Valdor {

/// Beside an on-screen keyboard: while it is switched on, a real keyboard presses those keys. What they lack can't be typed,
/// but a letter with an accent gives the plain one, and a layout of another script the Latin letters of its keys.
class RealKeys final : public Component {
public:
    static void Describe(TypeBuilder<RealKeys>& type);

private:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnStroke(const KeyStroke& stroke);
    /// In whichever set it lies. False where there is no such key.
    bool Press(std::string_view text);

    Subscription Strokes;
};

} // namespace Kwex::Valdor
