/*
 * Ties the text, picture and info widgets of the loading screen to one Init call; the game types
 * it refers to are only declared here, not included.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Image;
}

namespace Kwex::Valdor {

class GameInfoController;
class GameModeConfig;
class MiniGameMedal;
class PartyUpdate;
class TextController;

/// The mode that is being loaded: name, pictures and info panel.
class LoadingGameModeController final : public Component {
public:
    static void Describe(TypeBuilder<LoadingGameModeController>& type);

    void Init(const GameModeConfig& gameModeConfig, const Ref<MiniGameMedal>& medalCriteria, const Ref<PartyUpdate>& partyUpdate,
        bool useMedals);

private:
    ObjectRef<TextController> TextGameName;
    // Qualified because the member has the same name as its type.
    ObjectRef<Valdor::GameInfoController> GameInfoController;
    ObjectRef<Image> GameModeIcon;
    ObjectRef<Image> GameModeTutorialImage;
};

} // namespace Kwex::Valdor
