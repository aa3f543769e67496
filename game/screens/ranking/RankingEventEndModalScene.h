#pragma once
#include "engine/assets/AssetRef.h"
#include "game/screens/ranking/RankingSceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Orbis {
class AudioClip;
class Image;
class Particles;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class RankingEventThemeController;
class RankingEventThemeManager;
class TextController;

/// The prize-giving: tells the final place, and collects what it has won. The back key doesn't close it.
class RankingEventEndModalScene final : public BaseValdorOverlayScene<RankingEventEndModalSceneData> {
public:
    static void Describe(TypeBuilder<RankingEventEndModalScene>& type);

private:
    Task<> DidLoad() override;
    Task<> DidAppear() override;
    Task<> ValdorWillDisappear() override;
    Task<> TryCollectReward();

    ObjectRef<TextController> TitleText;
    ObjectRef<TextController> DescriptionText;
    ObjectRef<DsLayoutChanger> ContentLayoutChanger;
    ObjectRef<Image> PrizeImage;
    ObjectRef<ButtonController> ConfirmButton;
    ObjectRef<RankingEventThemeController> ThemeController;
    std::vector<ObjectRef<Particles>> Confetti;
    AssetRef<AudioClip> Fanfare;
    AssetRef<RankingEventThemeManager> ThemeManager;
    std::optional<Task<IRankingService::StandingResponse>> Reloading;
};

} // namespace Kwex::Valdor
