#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/match/SessionType.h"

namespace Kwex::Valdor {

class GameModesConfigManager;
class GameRecords;
class RecordGameModeController;

/// A row for each game.
class RecordsController final : public Component {
public:
    static void Describe(TypeBuilder<RecordsController>& type);

    void Init(const GameRecords& records);
    void UpdateAllRecords(const GameRecords& records);

private:
    void CreateAllRecords();

    /// Null for a game that this build doesn't know.
    RecordGameModeController* FindRow(SessionType game) const;

    Template RecordTemplate;
    Template DividerTemplate;
    ObjectRef<SceneObject> RecordsParent;
    AssetRef<Valdor::GameModesConfigManager> GameModesConfigManager;
    std::map<SessionType, ObjectRef<RecordGameModeController>> RecordControllers;
};

} // namespace Kwex::Valdor
