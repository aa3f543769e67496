#pragma once
#include "engine/base/DateTime.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class TextController;

/// The time until an offer changes, by the device's clock. Nothing happens at its end.
class OfferCountdownView final : public Component {
public:
    static void Describe(TypeBuilder<OfferCountdownView>& type);

    /// In place of an earlier one.
    void Start(DateTime end);

private:
    ObjectRef<TextController> EndCountdownText;
    RoutineHandle Counting;
};

} // namespace Kwex::Valdor
