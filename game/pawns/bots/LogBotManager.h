#pragma once
#include "game/pawns/bots/BaseBotMiniManager.h"

#include <map>

namespace Orbis {
class Collider;
}

namespace Kwex::Valdor {

/// Leads bots across rows of logs that drift to its right. The logs are the colliders named "Collider" below `LogsParent`.
class LogBotManager final : public BaseBotMiniManager {
public:
    static void Describe(TypeBuilder<LogBotManager>& type);

private:
    using Row = std::vector<ObjectRef<Collider>>;

    struct Crossing {
        Vector3 Start{0};
        std::size_t NextRow = 0;
        ObjectRef<Collider> Log; // that it is heading for
    };

    void OnCreated() override;
    void OnBotAdded(RunnerBotController& bot) override;
    void OnBotRemoved(RunnerBotController& bot) override;
    bool Steer(RunnerBotController& bot) override;
    Vector3 BoardLog(Crossing& crossing, const RunnerBotController& bot) const;
    Vector3 ChooseLog(Crossing& crossing, Vector3 position) const;
    bool HasPassed(const Collider& log, Vector3 position) const;
    float Aheadness(Vector3 point, Vector3 position) const;
    Vector3 ToOwnAxes(Vector3 vector) const;

    ObjectRef<SceneObject> LogsParent;
    bool GoToBestPosition = false;
    std::vector<Vector3> BestPositions; // to start from, in its own frame

    std::vector<Row> Rows;                      // the nearest first
    std::map<std::int32_t, Crossing> Crossings; // by bot
    Vector3 Downstream = Right;
};

} // namespace Kwex::Valdor
