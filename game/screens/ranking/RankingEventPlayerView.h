#pragma once
#include "engine/base/Guid.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

#include <functional>

namespace Orbis {
class Image;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class PlayerRankingProfile;
class ProfileIconController;
class TextController;

struct RankingEventTheme;

/// A row of the board. A tap opens the player's profile, one on the prize tells what that is.
class RankingEventPlayerView final : public Component {
public:
    using ShowPrize = std::function<void(int place, Vector3 worldPosition)>;

    static void Describe(TypeBuilder<RankingEventPlayerView>& type);

    /// The first place is 1.
    void Init(const PlayerRankingProfile& profile, int place, bool isLocal, ShowPrize showPrizeTooltip, bool hasReward,
        const RankingEventTheme& theme);

    ObjectRef<KinomatorBase> Kinomator;

private:
    void OpenProfileScene() const;

    ObjectRef<TextController> PlaceText;
    ObjectRef<TextController> NameText;
    ObjectRef<TextController> PointsText;
    ObjectRef<ProfileIconController> Avatar;
    ObjectRef<Image> CurrencyIcon;
    ObjectRef<Image> PrizeIcon;
    ObjectRef<SceneObject> OwnBackground;
    ObjectRef<ButtonController> TooltipButton;
    ObjectRef<ButtonController> ProfileButton;
    ObjectRef<DsLayoutChanger> LayoutChanger;
    Guid Id;
};

} // namespace Kwex::Valdor
