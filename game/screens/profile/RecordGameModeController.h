#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Image;
} // namespace Orbis

namespace Kwex::Valdor {

class GameModeConfig;
class TextController;

/// One game's best results. A new one wears a star.
class RecordGameModeController final : public Component {
public:
    static void Describe(TypeBuilder<RecordGameModeController>& type);

    /// It begins without results.
    void Init(const GameModeConfig& config);

    /// `week` is empty where there is none.
    void UpdateRecords(const std::string& week, const std::string& allTime, bool hasSeenWeek, bool hasSeenAllTime);

private:
    ObjectRef<Image> GameModeIcon;
    ObjectRef<TextController> TextGameModeName;
    ObjectRef<TextController> TextRecordType;
    ObjectRef<TextController> TextRecordWeek;
    ObjectRef<TextController> TextRecordAllTime;
    ObjectRef<SceneObject> SeenIconWeek;
    ObjectRef<SceneObject> SeenIconAllTime;
};

} // namespace Kwex::Valdor
