#include "game/screens/matchmodes/CardMatchModeController.h"

#include "engine/canvas/AspectFitter.h"
#include "engine/graphics/Sprite.h"
#include "engine/sound/AudioClip.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/effects/layers/VoraFxMaterialLayer.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"
#include "game/domain/DateTimeProvider.h"
#include "game/domain/match/MatchModeConfig.h"
#include "game/screens/matchmodes/CardRoundLabelController.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/ImageDownloadController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TimeController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void CardMatchModeController::Describe(TypeBuilder<CardMatchModeController>& type)
{
    type.Name("Kwex.Valdor.Controller.MatchModes.CardMatchModeController");
    type.Base<Component>();
    type.Required("Background", &CardMatchModeController::Background);
    type.Required("LayoutChanger", &CardMatchModeController::LayoutChanger);
    type.Required("CardButton", &CardMatchModeController::CardButton);
    type.Required("SelectButton", &CardMatchModeController::SelectButton);
    type.Required("InfoButton", &CardMatchModeController::InfoButton);
    type.Required("TooltipPivot", &CardMatchModeController::TooltipPivot);
    type.Required("TimerDisplay", &CardMatchModeController::TimerDisplay);
    type.Required("Timer", &CardMatchModeController::Timer);
    type.Required("PlayersNumber", &CardMatchModeController::PlayersNumber);
    type.Required("Title", &CardMatchModeController::Title);
    type.Required("Thumbnail", &CardMatchModeController::Thumbnail);
    type.Required("ThumbnailAspectRatio", &CardMatchModeController::ThumbnailAspectRatio);
    type.Required("PlaceholderImage", &CardMatchModeController::PlaceholderImage);
    type.Required("BackgroundImage", &CardMatchModeController::BackgroundImage);
    type.Required("KinomatorImage", &CardMatchModeController::KinomatorImage);
    type.Required("RoundPrefab", &CardMatchModeController::RoundPrefab);
    type.Required("RoundsHolder", &CardMatchModeController::RoundsHolder);
    type.Required("ExpiredLook", &CardMatchModeController::ExpiredLook);
    type.Required("NewTag", &CardMatchModeController::NewTag);
    type.Required("Kinomator", &CardMatchModeController::Kinomator);
    type.Required("SfxSelectMode", &CardMatchModeController::SfxSelectMode);
    type.Member("CardColorList", &CardMatchModeController::CardColorList);
}
LIST_TYPE(CardMatchModeController);

void CardMatchModeController::Init(
    const MatchModeConfig& matchMode, const std::vector<Ref<Sprite>>& rounds, bool isSelected, bool isNewMatchMode)
{
    const auto colour = static_cast<std::size_t>(matchMode.CardColor);
    Background->SetColor(CardColorList.at(colour < CardColorList.size() ? colour : 0));
    Background->UpdateDesign();
    PlayersNumber->SetText(fmt::to_string(matchMode.MaxMatchPlayers));
    Title->SetText(matchMode.MatchModeTitle);
    NewTag->SetActive(isNewMatchMode);
    for (int number = 1; const Ref<Sprite>& icon : rounds)
        Instantiate(RoundPrefab, RoundsHolder.Get()).Find<CardRoundLabelController>()->Init(number++, icon);

    CardButton->SetDisableAfterClick([this] { Select(); });
    SelectButton->SetDisableAfterClick([this] { Select(); });
    InfoButton->SetClick([this] { InfoAsked(TooltipPivot->Position()); });
    ShowSelected(isSelected);

    TimerDisplay->SetActive(!matchMode.Permanent);
    if (!matchMode.Permanent)
        Timer->SetTimer(matchMode.End - DateTimeProvider::UtcNow(), [this] { SetFinished(); });
    Thumbnail->OnDownloadCompleted.Subscribe(*this, &CardMatchModeController::ThumbnailDownloaded);
    Thumbnail->Init(matchMode.Image.Url).Forget();
}

void CardMatchModeController::Select()
{
    OnStartSelect();
    ShowSelected(true);
    Kinomator->PlayAnimation(KinomationPreset::Action, *this, [this] { OnEndSelect(); });
    AudioManager::Instance()->PlaySfx(SfxSelectMode.Get());
}

void CardMatchModeController::Deselect()
{
    ShowSelected(false);
}

void CardMatchModeController::ShowSelected(bool isSelected)
{
    LayoutChanger->ChangeTo(isSelected ? "Selected" : "Unselected");
    if (HasExpired)
        return;
    SetSelectable(!isSelected);
    SelectButton->MainText->SetTextKey(isSelected ? TextKey::game_mode_selected_button : TextKey::game_mode_selection_button);
}

void CardMatchModeController::SetSelectable(bool isSelectable)
{
    CardButton->SetInteractable(isSelectable);
    SelectButton->SetInteractable(isSelectable);
}

void CardMatchModeController::SetFinished()
{
    HasExpired = true;
    SetSelectable(false);
    ExpiredLook->PreRenderUpdate();
    SelectButton->MainText->SetTextKey(TextKey::game_mode_expired_button);
}

void CardMatchModeController::ThumbnailDownloaded(const Ref<Sprite>& sprite)
{
    ThumbnailAspectRatio->SetAspectRatio(sprite->Size().x / sprite->Size().y);
    KinomatorImage->PlayAnimation(KinomationPreset::Intro, *this, [this] {
        PlaceholderImage->SetActive(false);
        BackgroundImage->SetActive(false);
    });
}

} // namespace Kwex::Valdor
