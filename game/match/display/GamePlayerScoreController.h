#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class GameModeConfig;
class TextController;

/// The player's place in a round of turns. It appears once somebody has scored.
class GamePlayerScoreController final : public Component {
public:
    static void Describe(TypeBuilder<GamePlayerScoreController>& type);

    void Init(const GameModeConfig& gameModeConfig);
    void UpdateRanking(int position, int total, bool qualified, bool atLeastOnePlayerScored);

private:
    void CheckQualified(bool qualified);

    ObjectRef<KinomatorBase> Kinomator;
    ObjectRef<TextController> RankingPosition;
    ObjectRef<TextController> TotalPlayers;

    bool Qualified = false;
    bool Active = false;
    bool IntroCompleted = false;
};

} // namespace Kwex::Valdor
