/*
 * Declares a notice whose Show and Hide drive one text and one animation.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class TextController;

/// A notice that can hide by itself.
class GameplayNotificationController final : public Component {
public:
    static void Describe(TypeBuilder<GameplayNotificationController>& type);

    void Show(TextKey textKey, bool autoHide);
    void Hide();

private:
    ObjectRef<TextController> Text;
    // Handed to CallAfter as the intro starts, so the intro's own length counts towards it.
    float ShowDuration = 0;
    ObjectRef<KinomatorBase> Kinomator;
};

} // namespace Kwex::Valdor
