#include "game/screens/matchmodes/MatchModesScene.h"

#include "engine/base/Checked.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/GridGroup.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Sprite.h"
#include "engine/tasks/Tasks.h"
#include "engine/widgets/ScrollView.h"
#include "framework/motion/KinomatorHolder.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/screens/ShareButtonController.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/match/IMatchService.h"
#include "game/services/modes/IMatchModeService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/modes/GameModesConfigManager.h"
#include "game/widgets/popups/TellIfOffline.h"

namespace Kwex::Valdor {

void MatchModesScene::Describe(TypeBuilder<MatchModesScene>& type)
{
    type.Name("Kwex.Valdor.Controller.MatchModes.MatchModesScene");
    type.Base<BaseValdorScene>();
    type.Required("CloseButton", &MatchModesScene::CloseButton);
    type.Required("CardMatchModePrefab", &MatchModesScene::CardMatchModePrefab);
    type.Required("CardEmptyPrefab", &MatchModesScene::CardEmptyPrefab);
    type.Required("CardGameModeHolder", &MatchModesScene::CardGameModeHolder);
    type.Required("InfoTooltipOverlay", &MatchModesScene::InfoTooltipOverlay);
    type.Required("InfoTooltip", &MatchModesScene::InfoTooltip);
    type.Required("InfoTooltipKinomator", &MatchModesScene::InfoTooltipKinomator);
    type.Required("Kinomator", &MatchModesScene::Kinomator);
    type.Required("MatchModeKinomatorHolder", &MatchModesScene::MatchModeKinomatorHolder);
    type.Required("GameModesConfigManager", &MatchModesScene::GameModesConfigManager);
    type.Required("ShareButton", &MatchModesScene::ShareButton);
}
LIST_TYPE(MatchModesScene);

Task<> MatchModesScene::DidLoad()
{
    CloseButton->SetClick([this] { CloseScene(); });
    InfoTooltipOverlay->SetClick([this] { HideInfoTooltip(); });
    ShareButton->Init(ShareType::GameModes);
    Rectangle::Require(GetCanvas().Owner()).Resized.Subscribe(*this, &MatchModesScene::FitScrolling);
    FitScrolling();
    return CompletedTask();
}

/// The cards lie in a row on a wide screen, and in two columns on an upright one.
void MatchModesScene::FitScrolling()
{
    const Vector2 size = Rectangle::Require(GetCanvas().Owner()).Size();
    const bool isUpright = size.x < size.y;
    CardGameModeHolder->FindAbove<ScrollView>()->SetScrolls(!isUpright, isUpright);
    CardGameModeHolder->Find<GridGroup>()->SetConstraintCount(isUpright ? 2 : 1);
}

Task<> MatchModesScene::ValdorWillAppear()
{
    return Kinomator->PlayAndWait(KinomationPreset::Intro);
}

Task<> MatchModesScene::ValdorWillDisappear()
{
    return Kinomator->PlayAndWait(KinomationPreset::Outro);
}

Task<> MatchModesScene::DidAppear()
{
    const Ref<IMatchModeService> modes = GetService<IMatchModeService>();
    const auto newModes = modes->GetNewMatchModes();
    const std::string current = GetService<IMatchService>()->LastPartyUpdate()->MatchModeConfig->MatchMode;
    for (const Ref<MatchModeConfig>& mode : modes->GetValidMatchModes())
        AddCard(mode, mode->MatchMode == current, Contains(newModes, mode));
    Instantiate(CardEmptyPrefab, CardGameModeHolder.Get());
    MatchModeKinomatorHolder->PlayAnimation(KinomationPreset::Intro);
    return CompletedTask();
}

void MatchModesScene::AddCard(const Ref<MatchModeConfig>& mode, bool isSelected, bool isNew)
{
    CardMatchModeController& card = *Instantiate(CardMatchModePrefab, CardGameModeHolder.Get()).Find<CardMatchModeController>();
    card.Init(*mode, RoundIcons(*mode), isSelected, isNew);
    card.InfoAsked.Subscribe(*this, [this, mode](Vector3 position) { OpenInfoTooltip(*mode, position); });
    card.OnStartSelect.Subscribe(*this, [this, &card] { ChangeSelectedCard(card); });
    card.OnEndSelect.Subscribe(*this, [this, mode, &card] {
        if (SelectedCard.Get() == &card) // of two quick taps, the later counts
            ChangeMatchMode(*mode);
    });
    if (isSelected)
        SelectedCard = card;
}

/// Null for a round whose game is drawn, or unknown to this client.
std::vector<Ref<Sprite>> MatchModesScene::RoundIcons(const MatchModeConfig& mode) const
{
    std::vector<Ref<Sprite>> icons;
    for (const MatchModeRound& round : mode.Rounds) {
        const auto game = round.AllowedSessionTypeNames.size() == 1
            ? GameModesConfigManager->FindGameModeConfig(round.AllowedSessionTypeNames.front())
            : nullptr;
        icons.push_back(game ? game->General.Icon.Get() : nullptr);
    }
    return icons;
}

void MatchModesScene::OpenInfoTooltip(const MatchModeConfig& mode, Vector3 position)
{
    GetService<IValdorAnalyticsService>()->NavModalGameModeInfo(mode.MatchMode);
    InfoTooltipOverlay->SetActive(true);
    InfoTooltipOverlay->MainText->SetText(mode.InfoHint);
    InfoTooltip->SetPosition(position);
    InfoTooltipKinomator->PlayAnimation(KinomationPreset::Intro);
}

void MatchModesScene::HideInfoTooltip()
{
    InfoTooltipKinomator->PlayAnimation(KinomationPreset::Outro, *this, [this] {
        if (InfoTooltipKinomator->PlayingKinomationPreset == KinomationPreset::Outro) // else it was opened again
            InfoTooltipOverlay->SetActive(false);
    });
}

void MatchModesScene::ChangeSelectedCard(CardMatchModeController& card)
{
    if (SelectedCard)
        SelectedCard->Deselect();
    SelectedCard = card;
}

void MatchModesScene::ChangeMatchMode(const MatchModeConfig& mode)
{
    const Ref<IMatchService> matches = GetService<IMatchService>();
    const Ref<PartyUpdate> party = matches->LastPartyUpdate();
    if (party->MatchModeConfig->MatchMode != mode.MatchMode && !TellIfOffline()) {
        GetService<IValdorAnalyticsService>()->GameModeSelected(mode.MatchMode, static_cast<int>(party->Slots.size()));
        matches->SetMatchMode(mode);
    }
    CloseScene();
}

void MatchModesScene::CloseScene()
{
    GetService<IMatchModeService>()->UpdateMatchModeViewed();
    GetManager<SceneManager>()->Pop();
}

} // namespace Kwex::Valdor
