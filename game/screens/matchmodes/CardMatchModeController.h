#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/presets/DsComponents.h"
#include "game/Valdor.h"

namespace Orbis {
class AspectFitter;
class AudioClip;
class Sprite;
} // namespace Orbis

namespace Kwex::Tamber {
class DsImageSolid;
class DsLayoutChanger;
class KinomatorBase;
class VoraFxMaterialLayer;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class ImageDownloadController;
class TextController;
class TimeController;

class MatchModeConfig;

/// One mode in the picker.
class CardMatchModeController final : public Component {
public:
    static void Describe(TypeBuilder<CardMatchModeController>& type);

    /// An icon for each round; null where its game is drawn.
    void Init(const MatchModeConfig& matchMode, const std::vector<Ref<Sprite>>& rounds, bool isSelected, bool isNewMatchMode);
    void Select();
    void Deselect();

    Event<Vector3> InfoAsked; // with the place for the tooltip
    Event<> OnStartSelect;
    Event<> OnEndSelect; // when the card has hopped

private:
    void ShowSelected(bool isSelected);
    void SetSelectable(bool isSelectable);
    void SetFinished();
    void ThumbnailDownloaded(const Ref<Sprite>& sprite);

    ObjectRef<DsImageSolid> Background;
    std::vector<DsColorComponent> CardColorList; // by MatchModeCardColorType
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<ButtonController> CardButton;
    ObjectRef<ButtonController> SelectButton;
    ObjectRef<ButtonController> InfoButton;
    ObjectRef<SceneObject> TooltipPivot;
    ObjectRef<SceneObject> TimerDisplay;
    ObjectRef<TimeController> Timer;
    ObjectRef<TextController> PlayersNumber;
    ObjectRef<TextController> Title;
    ObjectRef<ImageDownloadController> Thumbnail;
    ObjectRef<AspectFitter> ThumbnailAspectRatio;
    ObjectRef<SceneObject> PlaceholderImage;
    ObjectRef<SceneObject> BackgroundImage;
    ObjectRef<KinomatorBase> KinomatorImage;
    Template RoundPrefab;
    ObjectRef<SceneObject> RoundsHolder;
    ObjectRef<VoraFxMaterialLayer> ExpiredLook;
    ObjectRef<SceneObject> NewTag;
    ObjectRef<KinomatorBase> Kinomator;
    AssetRef<AudioClip> SfxSelectMode;

    bool HasExpired = false;
};

} // namespace Kwex::Valdor
