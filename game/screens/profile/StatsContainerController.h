#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PlayerStats;
class TextController;

class StatsContainerController final : public Component {
public:
    static void Describe(TypeBuilder<StatsContainerController>& type);

    void Init(const PlayerStats& stats);

private:
    ObjectRef<TextController> GoldMedals;
    ObjectRef<TextController> SilverMedals;
    ObjectRef<TextController> BronzeMedals;
    ObjectRef<TextController> TotalWins;
    ObjectRef<TextController> FinalsPlayed;
    ObjectRef<TextController> TotalRounds;
    ObjectRef<TextController> TotalMatches;
};

} // namespace Kwex::Valdor
