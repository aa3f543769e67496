#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

namespace Orbis {
class AudioClip;
class Image;
} // namespace Orbis

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class MatchResult;
class TextController;
class TextValueUpdateController;
struct RankingEventTheme;

/// Coins, experience and ranking points of a match; each only where there is any.
class MatchResultCurrenciesController final : public Component {
public:
    static void Describe(TypeBuilder<MatchResultCurrenciesController>& type);

    void Init(const MatchResult& matchResult, const RankingEventTheme& theme);
    /// Empties the ranking counter, for the medals to fill it.
    void Show() { ShowRankingPoints(0); }
    void RankingPointsReceived(int points);
    void AddCoinsByAdWatched(int coins);

private:
    void ShowRankingPoints(int total);

    ObjectRef<SceneObject> Coins;
    ObjectRef<TextValueUpdateController> CoinsText;
    ObjectRef<KinomatorBase> CoinHolderKinom;
    ObjectRef<SceneObject> LumoPoints;
    ObjectRef<TextValueUpdateController> LumoRoadPointsText;
    ObjectRef<SceneObject> RankingPoints;
    ObjectRef<Image> RankingPointIcon;
    ObjectRef<TextController> RankingPointsText;
    ObjectRef<KinomatorBase> KinomatorRankingPointsCounter;
    AssetRef<AudioClip> SfxRankingPoints;
    int TotalRankingPoints = 0;
};

} // namespace Kwex::Valdor
