#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <map>

namespace Kwex::Valdor {

class BaseBotManager;
class IDynamicAnswer;
class RunnerBotController;

/// A stage of a race for bots. It says where in it a bot aims, which is where dumbness shows at an answer, and hands the bot
/// back to its manager once it is close.
class AStarCheckpoint final : public Component {
public:
    static void Describe(TypeBuilder<AStarCheckpoint>& type);

    /// Within the distance as seen from above, or inside the box.
    bool IsClose(const RunnerBotController& bot) const;

    // Offsets from its position, along the world's axes.
    Vector3 GetRandomOffset(RunnerBotController& bot); // an answer, else one of the targets, else a point of the box
    Vector3 GetClosestTarget(const RunnerBotController& bot) const;

    void AddBot(RunnerBotController& bot);
    void SetBotManager(BaseBotManager& botManager);

    Vector3 Size{35, 10, 10};
    float MaxDistance = 20;
    std::vector<ObjectRef<IDynamicAnswer>> Answers;
    std::vector<Vector3> Targets;                     // along its own axes
    std::vector<ObjectRef<RunnerBotController>> Bots; // on their way here

private:
    void OnUpdate() override;
    ObjectRef<IDynamicAnswer> ChooseAnswer(RunnerBotController& bot);
    ObjectRef<IDynamicAnswer> FirstAnswer(bool isCorrect) const;

    ObjectRef<BaseBotManager> BotManager;
    std::map<std::int32_t, std::vector<ObjectRef<IDynamicAnswer>>> PastDoors; // by bot: the wrong ones that it has tried
};

} // namespace Kwex::Valdor
