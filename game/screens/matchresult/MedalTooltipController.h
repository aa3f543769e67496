/*
 * Declares the one tooltip that a row of medals shares, filled anew at each opening.
 */
#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class GameModesConfigManager;
class TextController;

/// Tells of a medal: the round's game, what the medal was given for, and the player's record.
class MedalTooltipController final : public Component {
public:
    static void Describe(TypeBuilder<MedalTooltipController>& type);

    // Takes null for a round that wasn't reached. May be called again while open or while closing;
    // the new content replaces the old.
    void Show(const Ref<EndRoundResult>& round, Vector3 position);
    // Returns at once, while the way out is still playing.
    void Hide();

private:
    void OnCreated() override;
    // Fills both record texts and makes them visible, after Show has hidden them.
    void ShowRecord(RecordType recordType, const std::string& value, TextKey plainCaption);

    AssetRef<Valdor::GameModesConfigManager> GameModesConfigManager;
    // Its click closes the tooltip.
    ObjectRef<ButtonController> Overlay;
    ObjectRef<SceneObject> Tooltip;
    ObjectRef<TextController> TooltipGameMode;
    ObjectRef<TextController> TooltipMedalCriteria;
    ObjectRef<TextController> TextRecord;
    ObjectRef<TextController> TextRecordValue;
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<KinomatorBase> Kinomator;
};

} // namespace Kwex::Valdor
