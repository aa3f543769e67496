#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/assets/Templates.h"
#include "engine/objects/SceneObject.h"
#include "framework/scenes/SceneData.h"
#include "game/domain/match/MatchModeConfig.h"
#include "game/screens/matchmodes/CardMatchModeController.h"
#include "game/widgets/BaseValdorScene.h"

namespace Orbis {
class Sprite;
}

namespace Kwex::Tamber {
class KinomatorBase;
class KinomatorHolder;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class ShareButtonController;
class GameModesConfigManager;

struct MatchModesSceneData final : ISceneData {
    std::string SceneName() const override { return "MatchModes"; }
};

/// A card for each mode on offer. Choosing one makes it the party's, and closes the screen.
class MatchModesScene final : public BaseValdorSceneOf<MatchModesSceneData> {
public:
    static void Describe(TypeBuilder<MatchModesScene>& type);

    void OnBackClick() override { CloseScene(); }

private:
    Task<> DidLoad() override;
    Task<> ValdorWillAppear() override;
    Task<> DidAppear() override;
    Task<> ValdorWillDisappear() override;

    void AddCard(const Ref<MatchModeConfig>& mode, bool isSelected, bool isNew);
    std::vector<Ref<Sprite>> RoundIcons(const MatchModeConfig& mode) const;
    void FitScrolling();
    void OpenInfoTooltip(const MatchModeConfig& mode, Vector3 position);
    void HideInfoTooltip();
    void ChangeSelectedCard(CardMatchModeController& card);
    void ChangeMatchMode(const MatchModeConfig& mode);
    void CloseScene();

    ObjectRef<ButtonController> CloseButton;
    Template CardMatchModePrefab;
    Template CardEmptyPrefab;
    ObjectRef<SceneObject> CardGameModeHolder;
    ObjectRef<ButtonController> InfoTooltipOverlay;
    ObjectRef<SceneObject> InfoTooltip;
    ObjectRef<KinomatorBase> InfoTooltipKinomator;
    ObjectRef<KinomatorBase> Kinomator;
    ObjectRef<KinomatorHolder> MatchModeKinomatorHolder;
    AssetRef<Valdor::GameModesConfigManager> GameModesConfigManager;
    ObjectRef<ShareButtonController> ShareButton;
    ObjectRef<CardMatchModeController> SelectedCard;
};

} // namespace Kwex::Valdor
