#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/CallRanks.h"

namespace Orbis {
class WorldLabel;
}

namespace Kwex::Valdor {

class RunnerBotController;

/// For developers: a label above a bot that tells what it is doing. The template is `templates/pawns/BotInfo.json`.
class BotInfoCanvas final : public Component {
public:
    static void Describe(TypeBuilder<BotInfoCanvas>& type);

    void SetBotController(RunnerBotController& bot);

private:
    int CallRank() const override { return CallRanks::NamePlate; }
    void OnLateUpdate() override;

    ObjectRef<WorldLabel> Text;
    ObjectRef<RunnerBotController> BotController;
};

} // namespace Kwex::Valdor
