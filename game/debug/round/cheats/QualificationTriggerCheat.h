#pragma once
#include "game/Valdor.h"
#include "game/match/playfield/QualifyTrigger.h"
#include "game/widgets/debug/DebugListeners.h"

namespace Kwex::Valdor {

/// A goal beside the start, which is there only while the screen's switch is on.
class QualificationTriggerCheat final : public QualifyTrigger, public IScreenDebugListener {
public:
    static void Describe(TypeBuilder<QualificationTriggerCheat>& type);

    void RegisterScreenDebugListener();
    void OnScreenDebugUpdated(bool isEnabled) override;
};

} // namespace Kwex::Valdor
