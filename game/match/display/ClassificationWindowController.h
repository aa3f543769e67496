#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/modes/GameModeKinds.h"

#include <optional>

namespace Orbis {
class Graphic;
}

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class GameModeConfig;
class TextController;

/// How many have qualified or dropped out, of how many; or the title over the remaining time.
class ClassificationWindowController final : public Component {
public:
    static void Describe(TypeBuilder<ClassificationWindowController>& type);

    /// Throws ArgumentError for a game type that there is not.
    void Init(const GameModeConfig& gameModeConfig);
    void UpdateValues(int count, int total);
    /// Only in rounds against the clock, and only once.
    void ShowGoldenScoreMode();
    void SetTitle(TextKey textKey);

private:
    void ShowFor(Valdor::GameType gameType);
    void SetWarning(bool isOn);

    ObjectRef<TextController> TextClassifiedPlayerCount;
    ObjectRef<KinomatorBase> KinomatorWarning;
    ObjectRef<Graphic> Renderer;
    ObjectRef<TextController> Title;

    Valdor::GameType GameType = Valdor::GameType::None;
    std::optional<std::pair<int, int>> ShownValues;
    bool InGoldenScore = false;
    bool IsWarning = false;
};

} // namespace Kwex::Valdor
