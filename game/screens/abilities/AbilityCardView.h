#pragma once
#include "engine/animation/Tween.h"
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/player/Player.h"
#include "game/screens/debug/DebugProductReceivedReportController.h"

namespace Orbis {
class AudioClip;
class Image;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class AbilityConfigManager;
class ProgressBarController;
class TextController;

/// An ability's card: picture, rarity, name, the player's level, and the cards towards the next. The wardrobe, the shop and
/// the reveals share it, as templates/abilitycards/Card.json.
class AbilityCardView final : public Component {
public:
    static void Describe(TypeBuilder<AbilityCardView>& type);

    /// Shows what the signed-in player has of it.
    void Init(const Ref<IAbility>& ability);

    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal, bool updateLayoutElements);
    void UpdateAbility(const IPlayerAbility& playerAbility, bool updateLayoutElements);
    void UpdateLayoutElements(const IPlayerAbility& playerAbility);

    /// Off, only the picture and the name are left.
    void IsAbilityCardLayout(bool enable);
    void ShowOrHideAbilityName(bool isShow);

    // For a reveal: back to before the grant, and up again as the cards land. Never below no cards, as the push may be late.
    IPlayerAbility GetOldState(int cardAmountDecreased) const;
    void ResetToOldState(int cardAmountDecreased);

    /// From `initCardAmountDecreased` below the player's cards up by `cardAmountDecreased`. It ends before the count does.
    Routine AnimateCardProgress(int initCardAmountDecreased, int cardAmountDecreased);

    /// To the developers' log of a reveal, where it shows.
    void TryToSendReport(ReportType reportType, int cardAmount, std::string logText) const;

private:
    void ShowOwned(const IPlayerAbility& playerAbility);
    void ShowUnowned(bool isUnlockable);
    void ShowLock(bool isLocked);
    void ShowLevelText(bool isShown);

    ObjectRef<DsLayoutChanger> LayoutChangerState;
    ObjectRef<DsLayoutChanger> LayoutChangerRarity;
    ObjectRef<TextController> TextBarProgress;
    ObjectRef<Valdor::ProgressBarController> ProgressBarController;
    ObjectRef<Image> ImageSkill;
    ObjectRef<KinomatorBase> KinomatorBarIcon;
    AssetRef<Valdor::AbilityConfigManager> AbilityConfigManager;
    AssetRef<AudioClip> SfxCardGain;
    bool IsReward = false; // shows neither level nor lock

    // These may be left out.
    ObjectRef<TextController> TextSkillLevel; // its parent is the plate that comes and goes with it
    ObjectRef<TextController> TextSkillName;
    ObjectRef<KinomatorBase> KinomatorLockedOverlay;
    ObjectRef<SceneObject> IconLocked;

    Ref<IAbility> CurrentAbility;
    Ref<IPlayerAbility> CurrentPlayerAbility; // a copy: a push changes the player's own in place
    Tween Count;
};

} // namespace Kwex::Valdor
