#pragma once
#include "game/pawns/bots/BaseBotMiniManager.h"

#include <map>

namespace Kwex::Valdor {

class IDynamicAnswer;

/// Leads bots through the right door, and dumb ones to one that they haven't tried; without doors, to the nearest of its points.
class GoToBotMiniManager final : public BaseBotMiniManager {
public:
    static void Describe(TypeBuilder<GoToBotMiniManager>& type);

private:
    struct Visit {
        bool IsDumb = false;
        ObjectRef<IDynamicAnswer> Door; // for when it is dumb
        std::vector<ObjectRef<IDynamicAnswer>> Tried;
    };

    void OnStarted() override;
    void OnBotAdded(RunnerBotController& bot) override;
    void OnBotRemoved(RunnerBotController& bot) override;
    bool Steer(RunnerBotController& bot) override;
    void OnBotTeleported(RunnerBotController& bot, ObjectRef<SceneObject> target);
    void SetDumpDoor(RunnerBotController& bot);
    ObjectRef<IDynamicAnswer> DoorFor(const RunnerBotController& bot) const;

    std::vector<ObjectRef<IDynamicAnswer>> Answers; // unless given, all on and below its parent
    std::vector<Vector3> Targets;                   // from its position, along the world's axes
    bool AlignToDoor = false;

    std::map<std::int32_t, Visit> Visits; // by bot
};

} // namespace Kwex::Valdor
