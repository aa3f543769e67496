#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

#include <functional>

namespace Orbis {
class Graphic;
class Image;
} // namespace Orbis

namespace Kwex::Tamber {
class DsImageSolid;
}

namespace Kwex::Valdor {

class ButtonController;
class TextController;
struct MedalItem;
struct RankingEventTheme;

/// The prizes of the first three places, and the points that each medal is worth, in the look of the event.
class RankingPodium final : public Component {
public:
    static void Describe(TypeBuilder<RankingPodium>& type);

    /// A tap on a prize calls showPrize.
    void Init(const RankingEventTheme& theme, const std::vector<MedalItem>& medalPoints,
        const std::function<void(int place, Vector3 worldPosition)>& showPrize);

private:
    void ConfigureTheme(const RankingEventTheme& theme);
    void SetMedalPointsLabel(const std::vector<MedalItem>& medalPoints);

    ObjectRef<DsImageSolid> Ground;
    ObjectRef<Graphic> Glow;
    std::vector<ObjectRef<Image>> CurrencyIcons;
    ObjectRef<TextController> GoldPoints;
    ObjectRef<TextController> SilverPoints;
    ObjectRef<TextController> BronzePoints;
    std::vector<ObjectRef<Image>> PodiumPrizes; // from the first place, as the next two
    std::vector<ObjectRef<ButtonController>> PodiumButtons;
    std::vector<ObjectRef<SceneObject>> PodiumPivots;
};

} // namespace Kwex::Valdor
