#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/Toggle.h"
#include "game/Valdor.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

namespace {

/// On a switch: while that is on, all bots stand still. The next round's bots run again.
class DebugDisableBots final : public Component {
public:
    static void Describe(TypeBuilder<DebugDisableBots>& type)
    {
        type.Name("Kwex.Valdor.Debug.DebugDisableBots");
        type.Base<Component>();
    }

    static void ToggleDisableBots(bool disabled) { RunnerBotController::Disabled = disabled; }

private:
    void OnStarted() override { Owner().Find<Toggle>()->ValueChanged.Subscribe(*this, &ToggleDisableBots); }

    void OnDestroyed() override { ToggleDisableBots(false); }
};

LIST_TYPE(DebugDisableBots);

} // namespace

} // namespace Kwex::Valdor
